using System.Collections;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;

namespace vantrel.match.sidedecking;

/// <summary>Marks the player who has the first turn of the game.</summary>
public sealed class GoFirstVisibilityController : Component
{
    [Authored]
    private SceneObject label = null!;

    [Authored]
    private Player player;

    protected override void OnStarted()
    {
        label.SetActive(false);
        StartTask(show());
    }

    private IEnumerator show()
    {
        var match = AnimationMatchData.Find();

        // At the end of a turn the next player is known before the next turn's number is.
        while (match.ActiveSide is null || match.CurrentPhase == Phases.EndPhase)
        {
            yield return null;
        }

        // Players take turns, and whoever comes back may find the other one's.
        var round = match.Entities!.Playmat!.GetAttribute(VantrelAttributes.RoundNumber).Value ?? 0;
        label.SetActive((match.ActiveSide == player) == (round == 0 || round % 2 == 1));
    }
}
