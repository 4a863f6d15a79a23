using System.Collections;
using vantrel.context;
using vantrel.match.emotes;
using vantrel.match.state;
using vrk.engine.animation;

namespace vantrel.match.totems.triggers;

/// <summary>Sets a trigger when the player sees that they have won or lost the match. Onlookers are on the side of whom they watch.</summary>
public sealed class TriggerAnimOnGameEnded : Component
{
    [Authored]
    private Animator animator = null!;

    [Authored]
    private string trigger = "";

    [Authored]
    private bool playOnVictory = true;

    [Authored]
    private bool playOnDefeat = true;

    /// <summary>Totems are hidden while first hands are chosen, in each game of a match.</summary>
    protected override void OnEnabled()
    {
        if (CurrentMatch.Instance is var match && match.Exists())
        {
            StartTask(answer(match));
        }
    }

    private IEnumerator answer(CurrentMatch match)
    {
        // One game of several decides nothing yet.
        while (!match.EndAnimating || match.EndMsg is null)
        {
            yield return null;
        }

        var hasWon = match.EndMsg.DidPlayerWin(match.Player1AccountID!);
        var isMuted = ContextObjectUtil.GetContextObjectByComponent<MutedContext>(VantrelEmoteProcessor.ContextName) is { TickleMuted: true };

        if (hasWon ? playOnVictory : playOnDefeat && !isMuted)
        {
            animator.SetTrigger(trigger);
        }
    }
}
