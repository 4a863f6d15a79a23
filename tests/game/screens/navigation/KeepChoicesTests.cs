/*
 * Checks which choices in the collection and the deck builder outlast a change of screen: the
 * search text, the scroll position and the page of cards. Each test makes a choice, leaves the
 * screen by command, comes back and compares. Some also go through a match or a new sign-in on the
 * way, which must not reset the choice. Local functions such as open() do the travelling and
 * return only once the screen stands, because a value read earlier could be one from before it was
 * restored. The tests share nothing but waitForCards.
 */
using vantrel.collection;
using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.deckEditor.table;
using vantrel.decks.edit;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.login;
using vantrel.match.end;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.decks;
using vrk.core.match.selection;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.tests.navigation;

public sealed class KeepChoicesTests
{
    [Theory]
    [InlineData(VtrScenes.Collection)]
    [InlineData(VtrScenes.DeckBuilderDeckSelect)]
    [InlineData(VtrScenes.DeckBuilder)]
    public void WhatThePlayerLooksFor_IsKept_WhateverComesBetween_UntilTheyGoHome(VtrScenes screen)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        open();
        game.Input.Click(field());
        game.Input.Type("High");
        // The typed text gets some frames to take effect before the player leaves the screen.
        game.RunFrames(15);
        goTo(VtrScenes.Store);
        open();
        Assert.Equal("High", field().Text);

        play();
        open();
        Assert.Equal("High", field().Text);

        // Kept to tell the new session from the old one after the logout.
        var before = SessionProvider.Find();
        CommandUtil.Execute(new Logout(savePassword: true));
        // With the password saved the player is signed in again without any input. Both conditions
        // are needed: Landing alone doesn't prove a new sign-in, and a new session can be there
        // before the home screen is.
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && SessionProvider.Find() != before, elapsed: 0.01);
        open();
        Assert.Equal("High", field().Text);

        // The player was at Landing twice before, after the match and after the sign-in, and
        // "High" was still there both times. Only this time they go there themselves, and only
        // this empties the search.
        goTo(VtrScenes.Landing);
        open();
        Assert.Equal("", field().Text);

        // They are called to it, and leave it by any key.
        void play()
        {
            game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, TimeSpan.Zero);
            // An offer to the player shows that the match has really begun, and only then is there
            // something to resign.
            game.WaitForThreads(static () => Finder.TryFind(out Selection? selection) && selection.CurrentOffer is not null, HeadlessGame.FrameTime);
            CommandUtil.Execute(new ResignGameCommand());
            game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
            Finder.FindOrThrow<CurrentMatch>().GoOn();
            arrive(VtrScenes.Landing);
        }

        void open()
        {
            // The deck builder needs a deck to open, so it is entered through EditDeck with the
            // first deck at hand; the other screens are reached by a plain transition.
            if (screen == VtrScenes.DeckBuilder)
            {
                CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(
                    DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), DeckFormatData.DefaultDeckFlavor)));
                arrive(screen);
            }
            else
            {
                goTo(screen);
            }
        }

        void goTo(VtrScenes next)
        {
            CommandUtil.Execute(new SceneTransition(next));
            arrive(next);
        }

        void arrive(VtrScenes next)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(next), HeadlessGame.FrameTime);
            game.Settle();
            game.RunFrames(15);
        }

        // The field's name is written differently from screen to screen. Single fails unless
        // exactly one such field is active, so a hidden one of another screen is never typed into.
        InputField field() => game.All<InputField>().Single(static field => field.ActiveAndEnabled && field.Name is "Search" or "search");
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EachNewDeck_BeginsWithAllCards(bool isLastSaved)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.DeckBuilderDeckSelect));
        var search = open();
        // Set on the data of the first new deck, without typing. If the second deck shared or
        // inherited that data, "High" would turn up there.
        search.SearchQuery = "High";

        if (isLastSaved)
        {
            CommandUtil.Execute(new SaveDeck(Finder.FindOrThrow<DeckEditScene>().Model));
            // The command only sets the saving going; Saved is filled when it is done. Leaving
            // earlier would make this case the same as the unsaved one.
            game.WaitForThreads(static () => OpenDeck.Find()!.Saved is not null, HeadlessGame.FrameTime);
        }

        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilderDeckSelect), HeadlessGame.FrameTime);
        // No search can be null or an empty text, and both let all cards through.
        Assert.True(open().SearchQuery is null or "");

        TextSearchFilterData open()
        {
            CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck: null)));
            game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilder), HeadlessGame.FrameTime);
            game.Settle();
            // Fetched from the model of the deck that is open now, so a second call doesn't return
            // the filter of the first deck.
            return Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<TextSearchFilterData>();
        }
    }

    [Fact]
    public void WhoeverHasScrolledFar_IsStillThere_WhenTheyComeBack()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Collection));
        // Taken once, after scrolling. Later the grid is only looked up with list(), as scroll()
        // would page down again and spoil the comparison.
        var before = scroll().First;

        foreach (var screen in (VtrScenes[])[VtrScenes.Store, VtrScenes.Collection])
        {
            CommandUtil.Execute(new SceneTransition(screen));
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime);
            game.Settle();
        }

        // If the two presses hadn't moved the list, the next check would also pass for a list that
        // merely begins at the top again.
        Assert.NotEqual(0, before);
        Assert.Equal(before, list().First);

        ScrollGrid scroll()
        {
            waitForCards(game);
            game.Input.Press(Key.PageDown);
            game.Input.Press(Key.PageDown);
            game.Settle();
            game.RunFrames(30);
            return list();
        }

        ScrollGrid list() => game.Find<ScrollGrid>("Cards");
    }

    [Fact]
    public void WhoeverHasLeafedThroughTheCardsForADeck_IsStillThere_WhenTheyComeBack()
    {
        using var game = new SignedInGame("full-collection", nameof(VtrScenes.Landing));
        // Turns one page on, so that an index of 0 afterwards would mean the place was lost.
        open().IncrementListOnClick();
        var before = game.Find<AvailableCardArea>().StartingIndex;
        CommandUtil.Execute(new SceneTransition(VtrScenes.Store));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Store), HeadlessGame.FrameTime);
        Assert.NotEqual(0, before);
        // Opens the same first deck again and waits for its cards before the index is read.
        Assert.Equal(before, open().StartingIndex);

        var session = SessionProvider.Find();
        CommandUtil.Execute(new Logout(savePassword: true));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Landing && SessionProvider.Find() != session, elapsed: 0.01);
        Assert.Equal(before, open().StartingIndex);

        AvailableCardArea open()
        {
            CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First())));
            game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilder), HeadlessGame.FrameTime);
            waitForCards(game);
            return game.Find<AvailableCardArea>();
        }
    }

    /// <summary>They are read beside the game, and nobody can leaf through what isn't there.</summary>
    private static void waitForCards(SignedInGame game)
    {
        // The index being ready doesn't yet mean that the list shows its cards, hence the Settle
        // that follows.
        game.WaitForThreads(static () => Finder.FindOrThrow<CardIndex>().IsReady, HeadlessGame.FrameTime);
        game.Settle();
    }
}
