using System.Collections;
using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>Starts any animation of the animator on its object that code waits for.</summary>
public sealed class DynamicTriggeredBlockingAnimation : BlockingAnimation
{
    public void Trigger(string triggerName)
    {
        BlockAnimation();
        this.GetComponentOrThrow<Animator>().SetTrigger(triggerName);
    }

    /// <summary>A step-wise task that starts the animation and ends when it no longer blocks.</summary>
    public IEnumerator TriggerAndBlock(string triggerName)
    {
        Trigger(triggerName);

        while (Blocking)
        {
            yield return null;
        }
    }
}
