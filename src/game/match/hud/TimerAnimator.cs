/*
 * Warns while the clock runs and has less than ShowAt left, with an animator flag, a sound and,
 * where the object has a component for it, a small rumble. Each update goes through warn, which
 * acts only on a change; while the warning lasts, the animator also gets the share of time that
 * has passed.
 */
using vantrel.input;
using vrk.core.sound;
using vrk.engine.animation;
using vrk.engine.sound;

namespace vantrel.match.hud;

/// <summary>Warns of a clock that is about to run out, by an animator and a sound.</summary>
public class TimerAnimator : TimerView
{
    private static readonly int avatarTimer = Animator.HashOf("AvatarTimer");
    private static readonly int percentComplete = Animator.HashOf("PercentComplete");

    [Authored]
    private string audioName = "playmat/timer_countdown";

    /// <summary>If not set, that on the same object.</summary>
    [Authored]
    private Animator? timerAnimator;

    private PlayingSound? sound;

    public bool CurrentlyRunning { get; private set; }

    protected override void OnStarted() => timerAnimator = timerAnimator.Exists() ? timerAnimator : this.GetComponentOrThrow<Animator>();

    protected override void OnDisabled() => warn(false);

    protected override void update()
    {
        warn(isRunning && remaining < ShowAt);

        if (CurrentlyRunning)
        {
            // With ActiveAt at 20 and 5 remaining this gives 0.75. The clamp holds it at 0 while
            // more than ActiveAt remains.
            timerAnimator!.SetFloat(percentComplete, ActiveAt > 0 ? FloatUtil.Clamp01(1 - (remaining / ActiveAt)) : 0);
        }
    }

    private void warn(bool runs)
    {
        // Without this, the sound would start over at each update.
        if (runs == CurrentlyRunning)
        {
            return;
        }

        CurrentlyRunning = runs;
        timerAnimator!.SetBool(avatarTimer, runs);
        sound?.Stop();
        sound = runs ? AudioUtil.Play(audioName, Transform) : null;

        if (runs && GetComponent<GamepadRumble>() is var rumble && rumble.Exists())
        {
            rumble.PlaySmallRumble();
        }
    }
}
