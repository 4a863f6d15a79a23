using vantrel.preferences;
using vrk.core.localization;
using vrk.engine.content;

namespace vantrel.client;

/// <summary>Gives a scene that is opened on its own the texts that it would have from start-up and the server.</summary>
internal static class SceneTexts
{
    private const string english = "en_US";

    /// <param name="language">Like "fr" or "pt_BR"; null for English.</param>
    public static void Load(string? language)
    {
        var texts = Path.Combine(Engine.Current.Host.ContentFolder, "texts");
        string[] known = [.. Directory.EnumerateDirectories(texts).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal)];
        var name = language is null ? english
            : Array.Find(known, name => name.StartsWith(language, StringComparison.OrdinalIgnoreCase))
            ?? throw new UsageException($"There are no texts in \"{language}\"." + Nearest.Hint(language, known));

        var lookup = new LocalizationLookup();

        foreach (var file in filesOf(english).Concat(filesOf(name)))
        {
            lookup.SetPairs(new ConfigFile(file));
        }

        L.Localizer = lookup;
        TextLocalization.CurrentLocale = Enum.Parse<TextLocalization.Locale>(name);

        // Scenes that load their texts themselves look here.
        Prefs.Instance.SavedLocale.SetWithoutSave(TextLocalization.CurrentLocale);

        IEnumerable<string> filesOf(string language) =>
        [
            .. Directory.EnumerateFiles(Path.Combine(texts, "..", "Localization"), $"Strings-{language}-*.txt"),
            .. Directory.EnumerateFiles(Path.Combine(texts, language)).Where(static file => Path.GetFileName(file) != "cards.txt"),
        ];
    }
}
