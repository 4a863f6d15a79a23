using vantrel.preferences;
using vantrel.server;
using vrk.core.settings.config;
using vrk.engine.content;

namespace vantrel.client;

/// <summary>Gives a scene that is opened on its own the texts that it would have from start-up and the server.</summary>
internal static class SceneTexts
{
    private static TextFolder texts => new(Folders.Content);

    /// <summary>Every key that a scene may name.</summary>
    public static IReadOnlySet<string> Keys => texts.Keys;

    /// <param name="wanted">Like "fr" or "pt_BR".</param>
    /// <exception cref="UsageException">The game does not speak it.</exception>
    public static TextLocalization.Locale FindLanguage(string wanted)
    {
        var known = texts.Languages;
        return Enum.Parse<TextLocalization.Locale>(
            Array.Find(known, name => name.StartsWith(wanted, StringComparison.OrdinalIgnoreCase))
            ?? throw new UsageException($"There are no texts in \"{wanted}\"." + Nearest.Hint(wanted, known)));
    }

    /// <param name="language">Null for English.</param>
    public static void Load(TextLocalization.Locale? language)
    {
        var locale = language ?? TextLocalization.Locale.en_US;
        var lookup = new LocalizationLookup();

        foreach (var file in texts.FilesOf(TextFolder.English).Concat(texts.FilesOf(locale.ToString())))
        {
            lookup.SetPairs(new ConfigFile(file).Select(static text => KeyValuePair.Create(text.Key, LocalServer.WithFigures(text.Value))));
        }

        lookup.SetPairs(LocalServer.CardTextsIn(locale.ToString()));
        L.Localizer = lookup;
        TextLocalization.CurrentLocale = locale;

        // Scenes that load their texts themselves look here.
        Prefs.Instance.SavedLocale.SetWithoutSave(locale);
    }
}
