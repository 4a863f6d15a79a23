using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.profile.colors;

/// <summary>Has a bar run on to where it is told, and over its end to the beginning of the next.</summary>
public sealed class ProgressRun : Component
{
    /// <summary>How long it takes from one end to the other, in seconds.</summary>
    [Authored]
    private float duration = 1.4f;

    /// <summary>Before it begins, in seconds.</summary>
    [Authored]
    private float delay = 0.6f;

    [Authored]
    private Visual bar = null!;

    /// <summary>The bar has come to its end, whether or not it goes on.</summary>
    [Authored]
    private SceneEvent onFull = new();

    [Authored]
    private SceneEvent onRest = new();

    private float now;
    private float goal;
    private double begins;
    private bool isRunning;

    public void Event_From(float part)
    {
        (now, isRunning) = (part, false);
        bar.Fill = part;
    }

    public void Event_To(float part) => (goal, begins, isRunning) = (part, Time.Now + delay, true);

    protected override void OnFrame()
    {
        if (!isRunning || Time.Now < begins)
        {
            return;
        }

        var before = now;
        now = MathF.Min(goal, now + (Time.Delta / duration));
        bar.Fill = now > 1 ? now - 1 : now;

        if (before < 1 && now >= 1)
        {
            onFull.Invoke();
        }

        if (now >= goal)
        {
            isRunning = false;
            onRest.Invoke();
        }
    }
}
