/*
 * Writes the time since OnStarted as minutes and seconds, and touches the text only when the whole
 * second changes.
 */
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>Counts the minutes and seconds since it came into sight.</summary>
public sealed class ElapsedTimeCounter : Component
{
    private Text text = null!;
    private double startTime;
    /// <summary>
    /// No elapsed second equals -1, so the first frame writes 0:00.
    /// </summary>
    private int shown = -1;

    protected override void OnStarted()
    {
        text = this.GetComponentOrThrow<Text>();
        startTime = Time.Now;
    }

    protected override void OnFrame()
    {
        var seconds = (int)(Time.Now - startTime);

        if (seconds != shown)
        {
            shown = seconds;
            // Minutes do not roll over into hours: 3725 seconds give 62:05.
            text.Value = string.Format(CultureInfo.CurrentCulture, "{0}:{1:D2}", seconds / 60, seconds % 60);
        }
    }
}
