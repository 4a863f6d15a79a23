using vantrel.localization;
using vrk.core.commands;

namespace vantrel.tests.start;

public sealed class ShippedTextsTests
{
    [Fact]
    public void TextsOfAnOlderGame_AreReadAgain()
    {
        using var game = new HeadlessGame(Repository.Content);
        L.Localizer.SetPairs([KeyValuePair.Create("registration.password", "Old words")]);
        L.Localizer.SetChecksums([KeyValuePair.Create("Localization/Strings-en_US-before_session.txt", "en_US9674")]);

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
}
