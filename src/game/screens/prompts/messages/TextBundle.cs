using vantrel.preferences;

namespace vantrel.prompts.messages;

/// <summary>A text that the server words in several languages.</summary>
public sealed class TextBundle
{
    private const string nothing = "-";

    /// <summary>The key for languages that the bundle lacks.</summary>
    [JsonName("token")]
    public string Token { get; init; } = "";

    /// <summary>By the names of the languages.</summary>
    [JsonName("bundle")]
    public Dictionary<string, string>? Bundle { get; init; }

    /// <summary>In the language that the player has chosen.</summary>
    public LocalizableText Text => new(Find(Prefs.Instance.SavedLocale) ?? (Token == nothing ? "" : Token));

    /// <summary>The text in a language, or else in English; null if the bundle has neither.</summary>
    public string? Find(TextLocalization.Locale locale) =>
        Bundle?.GetValueOrDefault(EnumUtil.GetName(locale)) ?? Bundle?.GetValueOrDefault(EnumUtil.GetName(TextLocalization.Locale.en_US));
}
