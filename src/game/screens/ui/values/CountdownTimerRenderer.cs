using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.ui.values;

/// <summary>
/// Shows how long something still lasts: in days, in hours, and in seconds towards the end. Thresholds are in milliseconds; labels and formats
/// are keys. The text of a format is in .NET's notation for time spans.
/// </summary>
public sealed class CountdownTimerRenderer : Subscriber<CountdownTimerData>
{
    [Authored]
    private string longLabel = "{0}";

    [Authored]
    private string longFormatLoc = "d";

    [Authored]
    private int longFormatThreshold = 86_400_000;

    [Authored]
    private string mediumLabel = "{0}";

    [Authored]
    private string mediumFormatLoc = "h";

    [Authored]
    private int mediumFormatThreshold = 21_600_000;

    [Authored]
    private string shortLabel = "{0}";

    [Authored]
    private string shortFormatLoc = "h:m:s";

    private Text textField = null!;
    private bool onTimeExpiredFired;

    /// <summary>The last second that was written, or the last minute where no seconds show.</summary>
    private int written = -1;
    private ulong shownTexts;

    /// <summary>Comes once for each time that is given.</summary>
    [Authored]
    public SceneEvent OnTimeExpired { get; } = new();

    protected override void start() => textField = this.GetComponentOrThrow<Text>();

    protected override void modelChanged()
    {
        onTimeExpiredFired = false;
        written = -1;
        update();
    }

    protected override void update()
    {
        if (Model is null)
        {
            return;
        }

        var remaining = Model.TimeRemaining;

        if (remaining > TimeSpan.Zero)
        {
            var current = remaining.TotalMilliseconds > mediumFormatThreshold ? -2 - remaining.Minutes : remaining.Seconds;

            if (current != written || shownTexts != L.Version)
            {
                (written, shownTexts) = (current, L.Version);
                textField.Value = write(remaining);
            }
        }
        else if (!onTimeExpiredFired)
        {
            onTimeExpiredFired = true;
            textField.Value = "";
            OnTimeExpired.Invoke();
        }
    }

    private static string format(TimeSpan time, string key, string otherwise)
    {
        // One that has only minutes and seconds would leave the hours out.
        if (L.TryLocalize(key, out var notation) && (time.TotalHours < 1 || notation.AsSpan().ContainsAny('d', 'h')))
        {
            try
            {
                return time.ToString(notation, CultureInfo.CurrentCulture);
            }
            catch (FormatException)
            {
                // Faulty texts come from the server too. The player still has to know the time.
            }
        }

        return TimeSpanExtensions.ToString(time, otherwise);
    }

    private string write(TimeSpan time) => time.TotalMilliseconds switch
    {
        var left when left > longFormatThreshold => L.LT(longLabel, format(time, longFormatLoc, "d")),
        var left when left > mediumFormatThreshold => L.LT(mediumLabel, format(time, mediumFormatLoc, "h")),
        _ => L.LT(shortLabel, format(time, shortFormatLoc, "h:mm:ss")),
    };
}
