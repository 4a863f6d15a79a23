using System.Collections;
using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>
/// Starts an animation that code waits for, by switching a bool of the animator on its object on. It never switches it off: the
/// clip does that with a last call of <c>ResetTrigger</c>, so that it plays the next time too.
/// </summary>
public sealed class TriggeredBlockingAnimation : BlockingAnimation
{
    [Authored]
    private string triggerName = "";

    [Authored]
    private bool debugLogWhileBlocking;

    public Animator Animator => this.GetComponentOrThrow<Animator>();

    public string TriggerName => triggerName;

    public void Trigger()
    {
        BlockAnimation();
        Animator.SetBool(triggerName, true);
    }

    /// <summary>A step-wise task that starts the animation and ends when it no longer blocks.</summary>
    public IEnumerator TriggerAndBlock()
    {
        Trigger();

        while (Blocking)
        {
            if (debugLogWhileBlocking)
            {
                Log.Info($"{Path} is blocking... ", this);
            }

            yield return null;
        }
    }
}
