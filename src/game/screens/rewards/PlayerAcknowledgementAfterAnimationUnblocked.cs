using System.Collections;
using vantrel.animation;
using vantrel.context;

namespace vantrel.rewards;

/// <summary>Lets a button confirm what the screen shows as soon as an animation has ended.</summary>
public sealed class PlayerAcknowledgementAfterAnimationUnblocked : Component
{
    [Authored]
    private DoPlayerAcknowledgementForContext playerAcknowledge = null!;

    [Authored]
    private BlockingAnimation blockingAnim = null!;

    public void DoPlayerAcknowledgementPostAnim() => CommandUtil.Execute(acknowledge());

    private IEnumerator acknowledge()
    {
        while (blockingAnim.Exists() && blockingAnim.Blocking)
        {
            yield return null;
        }

        // Players can press once more while the next screen is on its way.
        if (playerAcknowledge.Exists() && playerAcknowledge.IsAwaited)
        {
            playerAcknowledge.DoPlayerAcknowledgement();
        }
    }
}
