/*
 * Checks what the profile screen announces as the next level of each colour. Both tests sign a
 * player in right on that screen and count nothing until "50 gold" can be read, which shows that
 * the progress is there.
 */
using vantrel.cards.archetypes;
using vantrel.navigation;
using vantrel.profile.colors;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.attributes;

namespace vantrel.tests.profile;

public sealed class ColorLevelsTests
{
    /// <summary>The second level of each colour brings its totem, but one of them was the player's first.</summary>
    [Fact]
    public void NobodyIsPromisedTheTotemThatTheyHave()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Profile));
        game.WaitForThreads(() => game.Texts().Contains("50 gold"));
        // The colour whose totem the player has promises the 50 gold instead, which leaves four
        // that promise a totem.
        Assert.Equal(4, game.Texts().Count(static text => text == "A totem"));
        Assert.Equal(4, game.All<ColorProgressTooltipSource>().Count(static tip => ((string)tip.Data!).Contains("A totem\n", StringComparison.Ordinal)));
    }

    [Fact]
    public void AfterTheLastLevel_NothingIsNext()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Profile));
        game.WaitForThreads(() => game.Texts().Contains("50 gold"));
        // Ten million points put Fire beyond its last level. The other colours get no new value,
        // so four of them still say "Next" below.
        SessionProvider.Find().DispatchOfflineMessage(new AccountPropertiesUpdated
        {
            AccountID = AccountProvider.Find().Account.AccountID,
            Attributes = new ReadOnlyAttributes([VantrelAttributes.FireProgress.Factory(10_000_000)]),
        });
        // The page is left and opened again, so that the texts are read from a page shown after
        // the change.
        ProfilePage.Find().Open = "Achievements";
        game.RunFrames(3);
        ProfilePage.Find().Open = "Me";
        game.RunFrames(3);
        Assert.Contains("You have reached the last level", game.Texts());
        Assert.Equal(4, game.Texts().Count(static text => text == "Next"));
    }
}
