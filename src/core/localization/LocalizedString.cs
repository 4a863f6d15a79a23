using System.Globalization;

namespace vrk.core.localization;

/// <summary>A text for the player, known by its key, with values in the places of {0}, {1} and so on.</summary>
public class LocalizedString(string key, params object?[] args)
{
    public string Key { get; } = key;

    /// <summary>The text in the player's language.</summary>
    public string DisplayText => args.Length == 0 ? L.LT(Key) : string.Format(CultureInfo.CurrentCulture, L.LT(Key), args);

    public override string ToString() => DisplayText;
}
