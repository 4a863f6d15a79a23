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
}
