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

    /// <summary>It is hidden while first hands are chosen. The next game of a match has the same board.</summary>
    protected override void OnEnabled()
    {
        label.SetActive(false);
        StartTask(show());
    }

    private IEnumerator show()
    {
        var match = AnimationMatchData.Find();

        // Before its main phase the round may still be that of the turn before. Whoever comes back may find a fight.
        while (match is not { ActiveSide: not null, CurrentPhase: Phases.MainPhase or (>= Phases.BattlePhase and <= Phases.FightPhase) })
        {
            yield return null;
        }

        // Players take turns, and whoever comes back may find the other one's.
        var isOwnRound = match.Entities!.Playmat!.GetAttribute(VantrelAttributes.RoundNumber).Value is not { } round || round % 2 == 1;
        label.SetActive((match.ActiveSide == player) == isOwnRound);
    }
}
