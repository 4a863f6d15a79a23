/*
 * Follows a player through the nights of a chapter: buying chapters and gifts, hearing when the
 * next night opens and looking at the deck before a match. The named situations decide what the
 * player has at the start. The tests open prompts by command or through the handlers of the
 * buttons, then wait until the expected words are on the screen. Where a night has to be won, or
 * to be over, its attributes are made up instead of a match being played.
 */
using vantrel.campaigns.nights;
using vantrel.cards.archetypes;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.store.wallet;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.archetypes;
using vrk.core.attributes;

namespace vantrel.tests.campaigns;

public sealed class NightTests
{
    /// <summary>What can be had besides is sold once. A chapter that was bought is open as soon as that is told.</summary>
    [Fact]
    public void GiftsAndChapters_AreBoughtOnce()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.ChapterBattleSelect));
        game.WaitForThreads(() => game.All<ChapterItem>().Any(static item => !item.Model!.IsCurrentChapter));
        game.All<ChapterItem>().Single(static item => !item.Model!.IsCurrentChapter).Event_ShowPrompt();
        // The prompt is there before its button can be used. Validate tells when a purchase is
        // possible.
        game.WaitForThreads(() => game.All<PurchaseChapterBattleOnSelect>().Any(static chapter => chapter.Validate));
        Assert.Contains(game.Texts(), static text => text.Contains("the first win there brings 200 gold", StringComparison.Ordinal));
        game.All<PurchaseChapterBattleOnSelect>().Single().Event_Purchase();
        game.WaitForThreads(() => game.Texts().Contains("The Sand Observatory") && game.Texts().Contains("First win the night before"));
        Assert.Equal(11_450, gold());

        // Whoever lacks the gold at first finds the gift again where they play the night once more.
        var nights = Finder.FindOrThrow<HandleChapterBattleData>();
        // The ID is read before the win is told, since the win has to name the very night that the
        // prompt offers.
        var night = nights.GetDataForPrompt(intro: true)!.GetOne<ChapterBattleNodeData>().NodeID;
        var win = new AccountPropertiesUpdated
        {
            AccountID = AccountProvider.Find().Account.AccountID,
            Attributes = new ReadOnlyAttributes([VantrelAttributes.CompletedChapterBattleNodes.Factory([night])]),
        };
        // For the game the night is now won. The data for the prompt is fetched again afterwards,
        // so that it is built with the win in it.
        SessionProvider.Find().DispatchOfflineMessage(win, sanitize: false);
        CommandUtil.Execute(new DisplayChapterBattleIntroPrompt(nights.GetDataForPrompt(intro: true)!, VantrelModalScope.Scene));
        // The one before it takes time to go.
        game.WaitForThreads(() => game.All<PurchasePremiumChapterBattle>().Any(static gift => gift.Validate), elapsed: 0.02);
        game.All<PurchasePremiumChapterBattle>().Single().Event_Purchase();
        // The gift costs 300: 11,450 less 300 leaves 11,150. Its price then has to vanish, so that
        // it can't be bought twice.
        game.WaitForThreads(() => gold() == 11_150);
        game.WaitForThreads(() => !game.Texts().Contains("300"));

        // Asks the wallet anew at each call, as the waiting condition above needs.
        static int gold() => WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue();
    }

    /// <summary>Whoever believes that they have to wait closes the game.</summary>
    [Theory]
    [InlineData(-1, "The next night is open already.")]
    [InlineData(30, "Night II: In 1 day")]
    public void AfterANight_PlayersReadWhenTheNextOneOpens(int hours, string words)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // The next night has index 1, which is read as "Night II", since the count begins at zero.
        // Its time is set from the server's clock: an hour ago means that it is open, and 30 hours
        // ahead are told as 1 day.
        var attributes = new ReadOnlyAttributes(
        [
            VantrelAttributes.ArchID.Factory(new ArchetypeID(Guid.NewGuid())),
            VantrelAttributes.ChapterBattleNextNodeIndex.Factory(1),
            VantrelAttributes.ChapterBattleOutroNextNodeTime.Factory(SessionProvider.Find().ServerTimeNow.AddHours(hours)),
        ]);
        var night = new ChapterBattleNodeData(attributes, null, ChapterBattleNodeData.PlayStatus.Complete, isInCurrentChapter: true, allAvailable: false);
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, new ChapterBattleOutroPrompt(new DataComposition(night))));
        game.WaitForThreads(() => game.Texts("Prompts").Contains(words));
    }

    /// <summary>Whoever only waits for the day finds it closed.</summary>
    [Fact]
    public void NightThatOpensTomorrow_SaysThatTheOneBeforeHasToBeWon()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.PlayChapterBattle));
        // Both lines have to stand in one text, so that nobody reads the day without the
        // condition.
        game.WaitForThreads(() => game.Texts().Contains("In 1 day\nFirst win the night before"));
    }

    /// <summary>Whoever has won all of them needn't come back tomorrow.</summary>
    [Fact]
    public void BehindTheLastNight_NoOtherIsPromised()
    {
        using var game = new SignedInGame("last-steps", nameof(VtrScenes.ChapterBattleSelect));
        // An empty screen would lack the promise as well, so the test first waits until the
        // chapter is described.
        game.WaitForThreads(() => game.Texts().Contains("2 nights"));
        Assert.DoesNotContain("Another one opens each day", game.Texts());
    }

    /// <summary>The deck can be seen, though the night itself is a question that the player hasn't answered yet.</summary>
    [Fact]
    public void BeforeANight_PlayersHearWhoWaitsThere_AndSeeTheirDeck()
    {
        using var game = new SignedInGame("market-day", nameof(VtrScenes.ChapterBattleSelect));
        // It listens from before the prompt opens, so that what is said on opening isn't missed.
        var ear = new Ear();
        CommandUtil.Execute(new DisplayChapterBattleIntroPrompt(
            Finder.FindOrThrow<HandleChapterBattleData>().GetDataForPrompt(intro: true)!, VantrelModalScope.Session));
        game.WaitForThreads(() => game.All<PreviewChapterBattleDeckOnSelect>().Any());
        Assert.Contains("spell/justice", ear.Take());

        game.All<PreviewChapterBattleDeckOnSelect>().Single().Event_PreviewDeck();

        // The deck has to show although the prompt was given no answer.
        game.WaitForThreads(() => game.Texts().Contains("Kindling"));
    }
}
