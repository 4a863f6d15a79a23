using System.Collections;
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

        while (match.ActiveSide is null)
        {
            yield return null;
        }

        label.SetActive(match.ActiveSide == player);
    }
}
