using System.Globalization;
using vrk.core.localization.service;
using vrk.core.util;

/// <summary>The player's language, and texts on their way into the store.</summary>
public static class TextLocalization
{
    /// <summary>For what must not depend on the player's language, such as the letter case of keys.</summary>
    public static readonly CultureInfo EnglishCulture = CultureInfo.GetCultureInfo("en-US");

    /// <summary>Gives the server's entries the form in which they are stored.</summary>
    public static IEnumerable<KeyValuePair<string, string>> LocEnumerator(IEnumerable<Localization> entries) =>
        entries.Select(static entry => KeyValuePair.Create(entry.Key.ToLower(EnglishCulture), StringUtil.ParseNewLines(entry.Value)));
}
