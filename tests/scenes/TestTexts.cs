using vrk.core.localization.service;
using vrk.core.settings.config;
using vrk.engine.content;

namespace vantrel.scenes;

/// <summary>Sends a file of texts in the player's language as the server would, so that a screen can be tried out alone.</summary>
public sealed class TestTexts : Component
{
    /// <summary>In the folder of each language.</summary>
    [Authored]
    private string file = "";

    private TextLocalization.Locale? sent;

    protected override void OnFrame()
    {
        var locale = TextLocalization.CurrentLocale;

        if (locale == sent || !L.Localizer.Initialized)
        {
            return;
        }

        sent = locale;
        var translated = load(locale.ToString());
        var texts = new ConfigFile(translated.Exists() ? translated : load("en_US"));
        var release = new LocalizationRelease
        {
            Md5 = locale.ToString(),
            LocalizationList = [.. texts.Select(static text => new Localization { Key = text.Key, Value = text.Value })],
        };
        SessionProvider.Find().DispatchOfflineMessage(new AllLocalizationReleases { Releases = new() { [file] = release } }, sanitize: false);
    }

    private RawFile? load(string language) => Engine.Current.Resources.TryLoad<RawFile>($"texts/{language}/{file}.txt");
}
