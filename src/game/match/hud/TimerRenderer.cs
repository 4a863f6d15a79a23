namespace vantrel.match.hud;

/// <summary>Shows how much time is left on a clock, once that matters, and says when it has run out.</summary>
public sealed class TimerRenderer : TimerView
{
    [Authored]
    private RadialTimer timer = null!;

    /// <summary>Whether it has run since it last ran out.</summary>
    private bool timerRunning;

    [Authored]
    public SceneEvent TimerExpiredAction { get; } = new();

    protected override void timerChanged() => timer.Hide();

    protected override void update()
    {
        if (!isRunning)
        {
            timer.Hide();

            // One that stands still has no time left, as far as it says.
            if (timerRunning && sourceTimer is { Paused: false })
            {
                timerRunning = false;
                TimerExpiredAction.Invoke();
            }

            return;
        }

        timerRunning |= remaining > 0;

        if (remaining > ShowAt && remaining > ActiveAt)
        {
            timer.Hide();
        }
        else
        {
            timer.Show(remaining, ActiveAt);
        }
    }
}
