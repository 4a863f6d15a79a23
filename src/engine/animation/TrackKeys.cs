using System.Globalization;

namespace vrk.engine.animation;

/// <summary>The keys of a track as values of the member that it means.</summary>
internal abstract class TrackKeys
{
    private const string linear = "linear ";

    /// <summary>Parts "0 1, 0.5 2": a time and a value each, with commas between them.</summary>
    /// <returns>In the order of their times. Null if a time is missing.</returns>
    public static (float Time, string Value)[]? Split(string text, out bool isLinear)
    {
        isLinear = text.StartsWith(linear, StringComparison.Ordinal);
        var parts = (isLinear ? text[linear.Length..] : text).Split(',', StringSplitOptions.TrimEntries);
        var keys = new (float Time, string Value)[parts.Length];

        for (var i = 0; i < parts.Length; i++)
        {
            var space = parts[i].IndexOf(' ');
            var time = space < 0 ? parts[i] : parts[i][..space];

            if (!float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out keys[i].Time) || !float.IsFinite(keys[i].Time))
            {
                return null;
            }

            keys[i].Value = space < 0 ? "" : parts[i][space..].Trim();
        }

        // Equal times keep their order: the last of them counts from then on.
        return [.. keys.OrderBy(key => key.Time)];
    }
}
