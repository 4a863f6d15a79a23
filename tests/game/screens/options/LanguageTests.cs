/*
 * Chooses languages in a small scene and looks at its texts, the menu and the stored choice. The
 * scene is loaded in the constructor and given three frames to show its texts. One test puts a
 * fake session in place to count how often a choice ends the session.
 */
using vantrel.options;
using vantrel.preferences;
using vrk.core.localization.service;
using vrk.engine.ui;
using static vrk.core.localization.TextLocalization;

namespace vantrel.tests.options;

/// <summary>The scene that shows texts with live values in every language.</summary>
public sealed class LanguageTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);

    public LanguageTests()
    {
        game.Engine.Scenes.Load("test/Texts");
        game.RunFrames(3);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void ChosenLanguage_ShowsAtOnce_AndIsChosenOnce()
    {
        var provider = Finder.FindOrThrow<LocalizationProvider>();
        var services = provider.Object;
        // Both providers are replaced on the same scene object. The fake session is connected
        // before the new localization provider is added, so that provider finds it from its start.
        provider.DestroyNow();
        Finder.FindOrThrow<SessionProvider>().DestroyNow();
        var session = services.AddComponent<FakeSession>();
        session.Connect();
        services.AddComponent<LocalizationProvider>();
        game.RunFrame();
        var menu = game.Find<DropDown>("language");
        assertSays("Deal 2 damage");

        menu.Value = 3;
        game.RunFrames(2);
        Assert.Equal((Locale.de_DE, Locale.de_DE, "de-DE"), (CurrentLocale, Prefs.Instance.SavedLocale.Get(), CurrentCultureInfo.Name));
        Assert.Equal("Deutsch", menu.Label!.Value);
        assertSays("2 Schaden");
        Assert.Single(session.Ends);

        Finder.FindOrThrow<LanguageSelection>().SetLocalization(Locale.en_US);
        game.RunFrames(2);
        assertSays("Deal 2 damage");
        // The menu follows a choice made elsewhere without choosing once more itself: two changes
        // have ended the session twice, not three times.
        Assert.Equal(0, menu.Value);
        Assert.Equal(2, session.Ends.Count);
    }

    [Fact]
    public void NextStart_SpeaksTheSameLanguage_WithoutReadingTheFilesAgain()
    {
        game.Find<DropDown>("language").Value = 9;
        game.RunFrames(2);
        // Plants a text that is in no file. Reading the files again would overwrite it, so finding
        // "kept" after the next load shows that they were left alone.
        L.Localizer.SetPairs([KeyValuePair.Create("keycode.keyname.space", "kept")]);

        game.Engine.Scenes.Load("test/Texts");
        game.RunFrames(3);
        Assert.Equal(Locale.ru_RU, CurrentLocale);
        assertSays("2 урона");
        Assert.Equal("kept", L.LT("keycode.keyname.space"));
    }

    private void assertSays(string words) => Assert.Contains(game.Texts(), text => text.Contains(words, StringComparison.Ordinal));
}
