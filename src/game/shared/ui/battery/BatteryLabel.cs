/*
 * Polls the battery level at a fixed interval and rewrites the text only when the whole percentage
 * differs from the last one shown.
 */
using System.Globalization;
using vrk.core.device;
using vrk.engine.drawing;

namespace vantrel.ui.battery;

/// <summary>Has the text on its object say how full the battery is.</summary>
public sealed class BatteryLabel : Component
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float refreshIncrement = 2;

    private Text text = null!;
    /// <summary>
    /// Measured in unscaled time, so slowing or stopping the game's clock doesn't hold the label
    /// up.
    /// </summary>
    private double nextUpdate;
    private int previousValue;

    protected override void OnStarted() => text = this.GetComponentOrThrow<Text>();

    protected override void OnFrame()
    {
        if (Time.Unscaled < nextUpdate)
        {
            return;
        }

        nextUpdate = Time.Unscaled + refreshIncrement;
        // The cast cuts the fraction off: 0.567 gives 56.
        var value = (int)(BatteryLevel.GetPercent() * 100);

        if (value != previousValue)
        {
            previousValue = value;
            text.Value = string.Create(CultureInfo.CurrentCulture, $"{value}%");
        }
    }
}
