/*
 * Polls the battery level at intervals of refreshIncrement seconds and hands it to a float
 * parameter of the animator.
 */
using vrk.core.device;
using vrk.engine.animation;

namespace vantrel.ui.battery;

/// <summary>Tells an animator how full the battery is.</summary>
public sealed class BatteryFill : Component
{
    [Authored]
    private string targetParam = "Blend";

    /// <summary>In seconds.</summary>
    [Authored]
    private float refreshIncrement = 2;

    [Authored]
    private Animator animator = null!;

    /// <summary>
    /// Starts at 0, so the first frame updates at once.
    /// </summary>
    private double nextUpdate;

    protected override void OnFrame()
    {
        if (Time.Unscaled >= nextUpdate)
        {
            // Counted from now, not from the missed time, so a long frame leads to one update
            // instead of several.
            nextUpdate = Time.Unscaled + refreshIncrement;
            animator.SetFloat(targetParam, BatteryLevel.GetPercent());
        }
    }
}
