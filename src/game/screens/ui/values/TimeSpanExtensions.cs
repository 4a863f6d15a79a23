using System.Globalization;
using System.Text;

namespace vantrel.ui.values;

public static class TimeSpanExtensions
{
    /// <summary>
    /// Writes a time in the game's own notation: D, H, M and S stand for the whole time in that unit, d, h, m and s for what is left over from
    /// the next larger one. Doubled letters have two digits at least; what stands between apostrophes is copied.
    /// </summary>
    public static string ToString(TimeSpan time, string format)
    {
        var text = new StringBuilder();
        var isLiteral = false;

        for (var i = 0; i < format.Length; i++)
        {
            var letter = format[i];

            if (letter == '\'')
            {
                isLiteral = !isLiteral;
            }
            else if (isLiteral || valueOf(time, letter) is not { } value)
            {
                text.Append(letter);
            }
            else if (i + 1 < format.Length && format[i + 1] == letter)
            {
                text.Append(value.ToString("00", CultureInfo.InvariantCulture));
                i++;
            }
            else
            {
                text.Append(value);
            }
        }

        return text.ToString();
    }

    private static long? valueOf(TimeSpan time, char letter) => letter switch
    {
        'D' => (long)time.TotalDays,
        'H' => (long)time.TotalHours,
        'M' => (long)time.TotalMinutes,
        'S' => (long)time.TotalSeconds,
        'd' => time.Days,
        'h' => time.Hours,
        'm' => time.Minutes,
        's' => time.Seconds,
        _ => null,
    };
}
