/*
 * Subscribes to CameraShakeStarted while enabled and passes the strength of each shake to the
 * animator, followed by a trigger.
 */
using vantrel.match.combat;
using vrk.engine.animation;

namespace vantrel.match.totems.triggers;

/// <summary>Sets a trigger whenever the table shakes, and says how much.</summary>
public sealed class TriggerAnimOnCameraShake : Component
{
    [Authored]
    private Animator animator = null!;

    [Authored]
    private string animTrigger = "";

    [Authored]
    private string strengthParameter = "";

    private CameraShakeAnim? shakes;

    protected override void OnEnabled()
    {
        if (Finder.TryFind(out shakes))
        {
            shakes.CameraShakeStarted += answer;
        }
    }

    protected override void OnDisabled()
    {
        // If no CameraShakeAnim was found on enabling, nothing was subscribed and there is nothing
        // to undo.
        if (shakes.Exists())
        {
            shakes.CameraShakeStarted -= answer;
        }
    }

    private void answer(int strength)
    {
        // The strength goes in before the trigger, so that a transition started by it already
        // reads the new number.
        animator.SetInteger(strengthParameter, strength);
        animator.SetTrigger(animTrigger);
    }
}
