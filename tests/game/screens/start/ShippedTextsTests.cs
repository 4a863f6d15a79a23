/*
 * Runs the command that loads the shipped texts in a headless game without a server and reads one
 * key back through L.LT. The tests cover stored texts that are out of date, a language without
 * texts of its own and a return to an earlier language. The executor has to be added before the
 * command is given, and a few frames must run before the text is read.
 */
using vantrel.localization;
using vrk.core.commands;

namespace vantrel.tests.start;

public sealed class ShippedTextsTests
{
    [Fact]
    public void TextsOfAnOlderGame_AreReadAgain()
    {
        using var game = new HeadlessGame(Repository.Content);
        // Stands for what a device has kept. The load must not take the stored checksum as a
        // reason to leave the old words in place.
        L.Localizer.SetPairs([KeyValuePair.Create("registration.password", "Old words")]);
        L.Localizer.SetChecksums([KeyValuePair.Create("before_session", "en_US9674")]);

        game.AddService<CommandExecutor>();
        CommandUtil.Execute(new LoadLocalizationFromStreamingAssets());
        game.RunFrames(2);
        Assert.StartsWith("New password", L.LT("registration.password"));
    }

    /// <summary>A language can be begun with a few texts. Nobody has begun Dutch.</summary>
    [Theory]
    [InlineData(TextLocalization.Locale.nl_NL, "New password")]
    [InlineData(TextLocalization.Locale.de_DE, "Neues Passwort")]
    public void TextsThatALanguageLacks_AreReadInEnglish(TextLocalization.Locale language, string password)
    {
        using var game = new HeadlessGame(Repository.Content);
        TextLocalization.CurrentLocale = language;
        game.AddService<CommandExecutor>();
        CommandUtil.Execute(new LoadLocalizationFromStreamingAssets());
        game.RunFrames(2);
        Assert.StartsWith(password, L.LT("registration.password"));
    }

    [Fact]
    public void WhoeverComesBackToALanguage_ReadsAllInIt()
    {
        using var game = new HeadlessGame(Repository.Content);
        game.AddService<CommandExecutor>();

        // German in between replaces the English words, so the last round passes only if English
        // is loaded again although it was loaded before.
        foreach (var language in (TextLocalization.Locale[])[TextLocalization.Locale.en_US, TextLocalization.Locale.de_DE, TextLocalization.Locale.en_US])
        {
            TextLocalization.CurrentLocale = language;
            CommandUtil.Execute(new LoadLocalizationFromStreamingAssets());
            game.RunFrames(2);
        }

        Assert.StartsWith("New password", L.LT("registration.password"));
    }
}
