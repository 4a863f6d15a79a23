using System.Collections;
using vantrel.match.cards;
using vantrel.match.state;

namespace vantrel.match.end;

/// <summary>Lets nothing of the board show large any more once the match has ended for the player's eyes.</summary>
public sealed class DisableMatchMozOnGameEnd : Component
{
    [Authored]
    private MatchMOZ moz = null!;

    protected override void OnStarted() => StartTask(waitForEnd());

    private IEnumerator waitForEnd()
    {
        while (CurrentMatch.Instance is var match && !(match.Exists() && match.MatchAnimationCompleted))
        {
            yield return null;
        }

        moz.SetCanMoz(false);
    }
}
