using System.Collections;
using vrk.core.sqlite.localization;

namespace vantrel.localization;

/// <summary>
/// Makes the game speak a language, with the texts that ship with it and those that the server once sent. What is shown
/// changes with the next frame.
/// </summary>
/// <param name="locale">The language.</param>
/// <param name="debugMode">Shows keys in place of texts.</param>
public sealed class InitializeLocalization(TextLocalization.Locale locale, bool debugMode) : Command
{
    protected override IEnumerator execute()
    {
        var db = Finder.FindOrThrow<SqliteLocaleRepository>().localeDB;

        if (!db.Initialized)
        {
            db.InitWithIntegrityCheck(new VantrelLocalizationDatabaseConfig(), useExclusiveMode: true, readOnly: false);
        }

        while (!db.Initialized)
        {
            yield return null;
        }

        db.Disabled = debugMode;
        L.Localizer = db;
        TextLocalization.CurrentLocale = locale;

        foreach (var step in new LoadLocalizationFromStreamingAssets())
        {
            yield return step;
        }
    }
}
