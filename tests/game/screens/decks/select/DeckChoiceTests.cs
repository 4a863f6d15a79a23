/*
 * Plays whole journeys through the deck selection screens, by mouse and by key, and checks what
 * the player sees and what each command ends with. xUnit builds the class anew for each case, so
 * each has its own signed-in game, which Dispose ends. Most tests open the screen with choose() or
 * a SceneTransition, act through game.Input, wait or settle, and then look at views, texts and
 * stored decks. Background work needs WaitForThreads before its result is read, and views are
 * looked up after the scene that holds them has arrived.
 */
using System.Text.RegularExpressions;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.context;
using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.decks.commands;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.decks.select;
using vantrel.decks.select.display;
using vantrel.decks.select.filters;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.social;
using vantrel.social.chat;
using vantrel.social.friends;
using vantrel.tournaments;
using vantrel.tournaments.entry;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tests.decks.select;

/// <summary>A player who has signed in chooses a deck for a game, and looks after the others.</summary>
public sealed class DeckChoiceTests : IDisposable
{
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing));

    /// <summary>
    /// Not a snapshot: each enumeration reads the collection again. That lets a wait poll it until
    /// a saved deck turns up, and it is why a test that needs the former number has to store
    /// Count() first.
    /// </summary>
    private static IEnumerable<string?> names => Decks.Find().All.Values.Select(static deck => deck.GetOne<NameLookup>().Name);

    public void Dispose() => game.Dispose();

    /// <summary>
    /// One choice is played, pressed again, and then followed by a second choice that is left. The
    /// second shows whether the deck was remembered, and how a choice ends that nobody made.
    /// </summary>
    [Fact]
    public void Player_PlaysWithADeck_WhichIsChosenTheNextTime()
    {
        var choice = choose();
        press("Kindling");
        game.Input.Click(game.Find<Button>("play"));
        game.WaitForThreads(() => choice.Completed);
        Assert.Equal("Kindling", choice.SelectedDeck?.GetOne<NameLookup>().Name);

        // The next screen may take a while, and they press again.
        game.RunFrames(120);
        // The command has completed by now, so this click comes too late for it. The log is
        // searched whole, which means that a warning from any earlier step fails here as well.
        game.Input.Click(game.Find<Button>("play"));
        Assert.DoesNotContain(game.Log, static entry => entry.StartsWith("Warning", StringComparison.Ordinal));

        goHome();
        var next = choose();
        // Nothing has been pressed on this second screen, so the selection can only come from what
        // was played before.
        Assert.Equal(choice.SelectedDeck, game.Find<DeckSelectView>().Model!.SelectedDeck);

        // Whoever goes elsewhere plays with none.
        goHome();
        game.WaitForThreads(() => next.Completed);
        // Completed is true for both endings, with a deck and without one. DeckSelected tells them
        // apart.
        Assert.False(next.DeckSelected);
    }

    /// <summary>Those of heroes have others.</summary>
    [Theory]
    [InlineData(false, "A deck has 75 to 150 cards.", "Copies of any other card: 4 at most.")]
    [InlineData(true, "A deck has 75 to 150 cards.", "Copies of any other card: 1 at most.")]
    public void Player_ReadsTheRules_ByWhichTheDeckIsPlayed(bool isOfHero, string size, string copies)
    {
        // The two commands differ in their format as well as in their mode. The size is 75 to 150
        // in both, so the line about copies (1 or 4) shows which rules were read.
        CommandUtil.Execute(isOfHero
            ? new SelectDeck(GameModes.Event, DeckConstants.HeroLeague.DeckFormatID, cancelled: false)
            : new SelectDeck(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false));
        waitFor(VtrScenes.GameDeckSelect);
        game.Input.Click(game.Find<Button>("rules"));
        // One text has to begin with the size and end with the copies. The dot doesn't match a
        // line break, so both must stand on one line of it. The full stops in the expected
        // sentences are pattern characters too and match any character.
        game.WaitForThreads(() => game.Texts("Prompts").Any(text => Regex.IsMatch(text, $"^{size}.*{copies}$")));
    }

    /// <summary>The same decks may play there, and the chosen one stays so. For all sets the player may have built another one since.</summary>
    [Fact]
    public void WhoeverLooksAtAllSets_FindsTheChosenDeckAtHome()
    {
        var other = Decks.Find().All.Values.First(static deck => deck.Name == "High Water");
        // Gives the wider format a preferred deck of its own. Switching to all sets could then
        // jump to High Water, and the test shows that Kindling, pressed just before, wins.
        Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().SetPreferredDeck("Ruvavo", other.DeckID);
        choose();
        press("Kindling");
        game.Input.Click(game.Find<Toggle>("all"));
        game.Settle();
        Assert.Equal("Kindling", game.Find<DeckSelectView>().Model!.SelectedDeck?.Name);
        goHome();
        // Intersect keeps only those texts that are names of decks, so other words under the same
        // object don't matter. It also drops repeated ones.
        Assert.Equal(["Kindling"], game.Texts("deck").Intersect(names));
    }

    /// <summary>The screen is still there while they are led into another game.</summary>
    [Fact]
    public void WhoeverChoosesForAGameThatIsCalledOff_DoesNothingWrong()
    {
        choose();
        // Takes away the context of the choice but leaves its screen open, so the click below
        // reaches a button whose game is gone. Only the log is checked, as no other screen is
        // expected.
        ContextObjectUtil.CleanupContextObject(BaseSelectDeck.ContextName, warnIfMissing: true);
        game.Input.Click(game.Find<Button>("play"));
        Assert.DoesNotContain(game.Log, static entry => entry.StartsWith("Warning", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoeverOnlyLooksAtTheCardsOfADeck_ComesBackToThatOne()
    {
        choose();
        press("Kindling");
        var deck = game.Find<DeckSelectView>().Model!.SelectedDeck;
        game.Input.Click(game.Find<Button>("edit"));
        waitFor(VtrScenes.DeckBuilder);
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.GameDeckSelect);
        game.Settle();
        // The view is looked up anew, because the scene was left for the deck builder and entered
        // again. The deck is the one kept from before the visit.
        Assert.Equal(deck, game.Find<DeckSelectView>().Model!.SelectedDeck);
    }

    /// <summary>They may read for longer than the other player waits what is to become of the deck.</summary>
    [Fact]
    public void WhoeverBuildsADeck_ForAGameThatIsCalledOffMeanwhile_ComesToTheirDecks()
    {
        choose();
        game.Settle();
        game.Input.Click(game.Find<Button>("edit"));
        waitFor(VtrScenes.DeckBuilder);
        game.Settle();
        // Set by hand in place of a real edit, so that Escape makes the builder ask before it
        // closes. Without it there would be no question during which the game can be called off.
        OpenDeck.Find()!.UnsavedChanges = true;
        game.Input.Press(Key.Escape);
        game.WaitForThreads(static () => CommandRegistry.IsRunning<ValidateDeckBuilderExit>(), HeadlessGame.FrameTime);
        game.Settle();
        // The order matters: the question is already open when the choice disappears. Return then
        // answers it, and the way back must lead to the player's own decks, not to a choice that
        // no longer exists.
        ContextObjectUtil.CleanupContextObject(BaseSelectDeck.ContextName, warnIfMissing: true);
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.DeckBuilderDeckSelect);
    }

    /// <summary>They are shown each deck that they come to, but can only go on with one that they have confirmed.</summary>
    [Fact]
    public void WhoeverUsesKeys_ConfirmsADeck_AndGoesOnAtOnce()
    {
        var choice = choose();
        var tile = game.All<DeckTile>()[2];
        var shown = tile.Model;
        game.Input.GoTo(tile.Object.GetComponentInChildren<Button>()!);
        // Reaching a tile by key changes the selected deck at once, but play stays locked. Both
        // are compared in one tuple, so a failure shows the two values together.
        Assert.Equal((shown, false), (game.Find<DeckSelectView>().Model!.SelectedDeck, game.Find<Button>("play").IsInteractable()));

        game.Input.Press(Key.Return);
        // The first Return does two things: it confirms the deck and moves the focus to play. That
        // is why the second Return can start the game with no step between.
        Assert.True(game.Find<Button>("play").IsSelected);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => choice.Completed);
        Assert.Equal(shown, choice.SelectedDeck);
    }

    /// <summary>Whichever of them has been changed more often.</summary>
    [Fact]
    public void WholeDeck_CanBePlayed_AfterAnUnfinishedOne()
    {
        choose();
        // The models are kept, not the tiles, since a change may reorder or rebuild the list. The
        // local press() finds the tile of a model again each time.
        var (whole, unfinished) = (game.All<DeckTile>()[0].Model!, game.All<DeckTile>()[1].Model!);
        // Empties the deck, which makes it unplayable. This counts as its first change.
        change(unfinished, static deck => deck.Piles = []);

        // Gives the whole deck a lead of five changes to one. The unfinished deck gains one at the
        // end of each round below, so they are level at i = 4, with five each, and from i = 5 on
        // the unfinished one is ahead. Play has to follow the pressed deck in all three
        // situations.
        for (var i = 0; i < 5; i++)
        {
            rename(whole);
        }

        for (var i = 0; i < 10; i++)
        {
            press(unfinished);
            Assert.False(game.Find<Button>("play").IsInteractable());
            press(whole);
            Assert.True(game.Find<Button>("play").IsInteractable());
            rename(unfinished);
        }

        void press(DeckComponent deck) => game.Input.Click(game.All<DeckTile>().Find(tile => tile.Model == deck)!.Object.GetComponentInChildren<Button>()!);

        void rename(DeckComponent deck) => change(deck, static deck => deck.Name += "'");

        void change(DeckComponent deck, Action<SerializableDeck> how)
        {
            var next = deck.ToSerializableDeck();
            how(next);
            // Updates the component in place, so the references held above still match the models
            // of the tiles afterwards.
            deck.UpdateWith(next);
            game.Settle();
        }
    }

    /// <summary>A friend may not want to play any more.</summary>
    [Theory]
    [InlineData(true, VtrScenes.GameDeckSelect)]
    [InlineData(false, VtrScenes.DeckBuilderDeckSelect)]
    public void WhoeverChangesADeckMeanwhile_ComesBackToTheChoice_IfThereStillIsOne(bool isOpen, VtrScenes next)
    {
        var choice = choose();
        CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), "")));
        waitFor(VtrScenes.DeckBuilder);

        if (!isOpen)
        {
            // The choice ends while the builder is already open. The way back must therefore
            // depend on whether the choice is still running at the moment of Escape, not on how
            // things stood when the builder was entered.
            choice.Interrupted();
        }

        game.Settle();
        game.Input.Press(Key.Escape);
        waitFor(next);
    }

    [Fact]
    public void WhoeverUsesKeys_LeavesTheSearchFirst_ThenTheScreen()
    {
        choose();
        var search = game.Find<InputField>("search");
        game.Input.GoTo(game.Find<Button>("play"));
        game.Input.GoTo(search);
        // Starts an edit explicitly, so that the first Escape has something to end. The scene is
        // checked together with it, because leaving the screen would end the edit too.
        search.Edit();
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.Equal((false, VtrScenes.GameDeckSelect), (search.IsEditing, VtrScenesUtil.GetCurrentVtrScene()));

        // No edit is left to end, so the same key now leaves the screen.
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.Landing);
    }

    [Fact]
    public void WhoeverIsAskedTwiceAtOnce_ChoosesForTheSecondGame()
    {
        var first = new SelectDeck(GameModes.Casual, deckFormatID: null, cancelled: false);
        CommandUtil.Execute(first);
        // Waits until the first change of scene is under way, so that the second command arrives
        // in the middle of it. Started later, it would only test two choices one after the other.
        game.RunUntil(static () => Finder.FindOrThrow<TransitionMutex>().Transitioning);
        var second = choose();
        game.RunFrames(2);
        // The first has to be ended, not left waiting for ever, while the second goes on waiting
        // for the player's deck.
        Assert.Equal((true, false), (first.Completed, second.Completed));
    }

    /// <summary>They have come from there, and the home screen would be further away.</summary>
    [Fact]
    public void WhoeverGoesBack_ComesToWhatTheGameBelongsTo()
    {
        // Three ways lead to the same screen here, and Escape has to end somewhere else for each:
        // at the campaign, at the tournaments and at the profile.
        CommandUtil.Execute(new SceneTransition(VtrScenes.AdvancedCampaign));
        waitFor(VtrScenes.AdvancedCampaign);
        CommandUtil.Execute(new SelectDeck(GameModes.Campaign, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false));
        waitFor(VtrScenes.GameDeckSelect);
        Assert.Equal(["The Long Way Round"], game.Texts("For"));
        game.Input.Press(Key.Escape);
        waitFor(VtrScenes.AdvancedCampaign);

        // Looked up by its internal name, since the IDs are only known at run time. The title
        // shown to the player, Weekend League, is a different text and is checked below.
        var id = VantrelTournamentUtil.ActiveTournaments.First(static id => VantrelTournamentUtil.GetInternalTournamentName(id) == "weekend-league");
        CommandUtil.Execute(new RunTournamentBuyIn(TournamentCommands.CreateTournamentPreviewDataComposition(id)!));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Weekend League"), HeadlessGame.FrameTime);
        game.Settle();
        // Confirms the prompt of the buy-in, which then opens the choice itself. No SelectDeck is
        // executed here by the test.
        game.Input.Press(Key.Return);
        waitFor(VtrScenes.GameDeckSelect);
        Assert.Equal(["Weekend League"], game.Texts("For"));
        game.Input.Press(Key.Escape);
        // The buy-in was started from the campaign screen, yet Escape leads to the tournaments:
        // what the game belongs to decides here.
        waitFor(VtrScenes.TournamentSelect);

        CommandUtil.Execute(new GoToProfile("Ranking"));
        waitFor(VtrScenes.Profile);
        CommandUtil.Execute(new SelectDeck(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false));
        waitFor(VtrScenes.GameDeckSelect);
        game.Input.Press(Key.Escape);
        // The same kind of ranked choice goes back to Landing when it was opened there, as the
        // test of the search shows. From the profile it has to go back to the profile.
        waitFor(VtrScenes.Profile);
    }

    [Fact]
    public void DecksThatAGameOffers_AreTheOnlyOnes()
    {
        var offered = Finder.FindOrThrow<DeckContentsProvider>().All.Values.Take(2).ToArray();
        var preferred = Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>();
        var own = Decks.Find().All.Keys.Last();
        // Stored before the choice opens, so that there is a preference which the offered decks
        // could overwrite. The last assertion reads it back.
        preferred.SetPreferredDeck("Expedition", own);
        choose([.. offered.Select(static deck => deck.DeckID)]);
        // Compares whole sequences, so an additional tile, a missing one or another order fails.
        Assert.Equal(offered.Select(static deck => deck.Name), game.All<DeckTile>().Select(static tile => tile.Model!.GetOne<NameLookup>().Name));

        // They go on with their own afterwards.
        Assert.Equal(own, preferred.GetDeckByFlavor("Expedition"));
    }

    [Fact]
    public void Rules_NameTheSetsOfTheirFormat()
    {
        choose();
        game.Input.Click(game.Find<Button>("rules"));
        game.Settle();
        Assert.Contains("The Long Eclipse", game.Texts());
        Assert.DoesNotContain("Cards of all sets may be played.", game.Texts());

        // Closes the rules before the toggle is clicked. They are then opened again, so that their
        // text is read for the new format.
        game.Input.Press(Key.Escape);
        game.Settle();
        game.Input.Click(game.Find<Toggle>("all"));
        game.Input.Click(game.Find<Button>("rules"));
        game.Settle();
        Assert.Contains("Cards of all sets may be played.", game.Texts());
    }

    [Fact]
    public void DeckThatBreaksTheRules_CannotPlay_AndSaysWhy()
    {
        var deck = Decks.Find().All.Values.First().ToSerializableDeck();
        // Without an ID of its own the deck is saved as a new one. With the old ID it would
        // replace the player's first deck.
        deck.DeckID = SerializableDeck.EMPTY_DECKID;
        deck.Name = "Small";
        deck.Attributes = new(new vrk.core.attributes.MutableAttributes(deck.Attributes.Where(static attribute => attribute.Name != 201413)));
        // Keeps the first 40 cards, 35 short of the minimum of 75. The fault asserted below names
        // both numbers.
        deck.Piles["GeneralPile"] = deck.Piles["GeneralPile"][..40];
        var save = new SaveDeckToServer(deck);
        CommandUtil.Execute(save);
        game.WaitForThreads(() => save.Completed);
        choose();
        press("Small");
        game.Settle();
        Assert.False(game.Find<Button>("play").IsInteractable());
        // One text may hold several faults, one on each line, so it is split before the search for
        // the exact sentence.
        Assert.Contains("Too few cards (40): 75 at least.", game.Texts("Faults").SelectMany(static words => words.Split('\n')));
        // A deck that follows the rules must unlock play again and take the faults away, so
        // neither may stick to the screen.
        press("Kindling");
        game.Settle();
        Assert.True(game.Find<Button>("play").IsInteractable());
        Assert.Empty(game.Texts("Faults"));
    }

    /// <summary>
    /// One chain in which each step uses the result of the one before: the copy is shared, sharing
    /// fills the clipboard, paste reads it, and the pasted deck is deleted at the end. Moving a
    /// step breaks those after it.
    /// </summary>
    [Fact]
    public void Decks_AreCopied_Shared_Pasted_AndDeleted()
    {
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        press("High Water");
        game.Input.Click(game.Find<Button>("copy"));
        game.WaitForThreads(static () => names.Contains("High Water (2)"));
        game.Settle();
        Assert.Equal("High Water (2)", game.Find<DeckSelectView>().Model!.SelectedDeck?.Name);
        // The copy is selected and also stands first in the list, before the decks that were there
        // already.
        Assert.Equal("High Water (2)", game.All<DeckTile>()[0].Model!.Name);

        game.Input.Click(game.Find<Button>("share"));
        // Read straight after the click, so sharing has to fill the clipboard at once and not only
        // when a friend is chosen.
        Assert.StartsWith("FORMAT:Ruvavo", game.Host.Machine.Clipboard);
        game.Settle();
        var (friend, chat) = (game.All<FriendSelectItem>().First().Model!, VantrelChatProvider.Find().ChatData!);
        game.Input.Click(game.Find<Toggle>("Choice"));
        game.Input.Click(game.All<Button>("send")[^1]);
        game.WaitForThreads(() => chat.GetAllMessagesByFriend(friend).Any(static message => message.Outgoing));
        Assert.StartsWith("High Water (2)", chat.GetAllMessagesByFriend(friend).First(static message => message.Outgoing).Message);
        game.Settle();
        game.Input.Click(game.Find<Button>("paste"));
        waitFor(VtrScenes.DeckBuilder);

        // On a busy machine the cards may still be on their way.
        game.WaitForThreads(() => game.Find<CardIndex>().IsReady);
        game.Settle();
        // Pasting only opens the deck in the builder. It becomes one of the player's decks when
        // the button below is clicked.
        Assert.DoesNotContain("Pasted deck", names);

        // The friend's answer doesn't lie over the button.
        game.WaitForThreads(() => chat.GetAllMessagesByFriend(friend).Any(static message => !message.Outgoing), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("legal"));
        game.WaitForThreads(static () => names.Contains("Pasted deck"));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        game.Settle();
        var pasted = game.Find<DeckSelectView>().Model!.SelectedDeck!;
        Assert.Equal("Pasted deck", pasted.Name);

        // It is for all sets, and for the player's own ladder as well, so they stay on that.
        Assert.Equal("Expedition", game.Find<DeckSelectView>().Model!.GetOne<DeckFormatData>().DeckFlavor);
        // Both sides are sorted, because a deck that went through text need not keep the order of
        // its cards. Copies count, as each one is an entry of its own.
        Assert.Equal(
            Decks.Find().All.Values.First(static deck => deck.Name == "High Water (2)").Piles["GeneralPile"].OrderBy(static card => card.Key),
            pasted.Piles["GeneralPile"].OrderBy(static card => card.Key));

        game.Input.Click(game.Find<Button>("delete"));
        game.Settle();
        // Confirms the prompt that delete opens. Until then the deck stays in the collection.
        game.Input.Click(game.Find<Button>("RedButton"));
        game.WaitForThreads(static () => !names.Contains("Pasted deck"));
        game.Settle();
        Assert.NotNull(game.Find<DeckSelectView>().Model!.SelectedDeck);
    }

    [Fact]
    public void DoubleClick_MakesOneCopy()
    {
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        var count = names.Count();
        // Moves the mouse once and then uses the raw button, which fixes the time between the
        // clicks. Each round lasts 2 + 4 = 6 frames, so the second press comes six frames after
        // the first.
        game.Input.MoveMouse(game.Input.PointOf(game.Find<Button>("copy")));

        for (var i = 0; i < 2; i++)
        {
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrames(2);
            game.Host.Devices.Release(PointerButton.Left);
            game.RunFrames(4);
        }

        game.WaitForThreads(() => names.Count() > count);
        // The wait above ends with the first new deck. Settling gives a second copy the time to
        // appear, without which the count could be right too early.
        game.Settle();
        Assert.Equal(count + 1, names.Count());
    }

    [Fact]
    public void FriendWhoHasGone_IsChosenNoMore()
    {
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        press("High Water");
        game.Input.Click(game.Find<Button>("share"));
        game.Settle();
        var friend = game.All<FriendSelectItem>().First().Model!;
        game.Input.Click(game.Find<Toggle>("Choice"));
        friend.CurrentStatus = Presence.Offline;
        // The screen has to notice the absence before the friend returns. Without frames in
        // between, both changes could pass unseen and the old choice would stay.
        game.Settle();
        friend.CurrentStatus = Presence.Online;
        game.Settle();
        Assert.Equal((false, false), (game.Find<Toggle>("Choice").IsOn, game.All<Button>("send")[^1].Interactable));
    }

    /// <summary>The third set belongs to no Expedition.</summary>
    [Fact]
    public void DeckOfAllSets_IsCopiedForExpedition_WithoutWhatIsForbiddenThere()
    {
        // Read before save() adds a deck. These are the cards without the four forbidden ones,
        // which is just what the copy must hold in the end.
        var cards = Decks.Find().All.Values.First().ToSerializableDeck().Piles["GeneralPile"];
        save("Mixed", "Ruvavo", Archetypes.Find().All.Values
            .Where(static card => card.GetAttribute(VantrelAttributes.SetNumber).Value == 3)
            .Take(4)
            .Select(static card => card.ArchetypeID));
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        waitFor(VtrScenes.DeckBuilderDeckSelect);

        // Among those for Expedition it can't be seen, but nobody misses it.
        Assert.Equal(["1"], game.Texts("newHere"));
        game.Input.Click(game.Find<Toggle>("all"));
        game.Settle();
        Assert.Empty(game.Texts("newHere"));
        press("Kindling");
        // Kindling may be played in Expedition already, so nothing is offered for it. Only Mixed
        // gets the button that copies it.
        Assert.False(game.Find<OtherFormatButton>().Object.ActiveInHierarchy);

        press("Mixed");
        game.Input.Click(game.Find<Button>("copyFor"));
        game.WaitForThreads(static () => names.Contains("Mixed (2)"));
        game.Settle();
        var copy = game.Find<DeckSelectView>().Model!.SelectedDeck!;
        // Single also proves that the copy has no second flavor: it belongs to Expedition alone.
        Assert.Equal(("Mixed (2)", "Expedition"), (copy.Name, Assert.Single(DeckFlavors.Of(copy))));
        Assert.Equal(cards.Order(), copy.ToSerializableDeck().Piles["GeneralPile"].Order());
        Assert.Contains(copy, game.All<DeckTile>().Select(static tile => tile.Model));
        Assert.Contains("“Mixed (2)” is a copy: “Mixed” is still under “All sets”.", game.Texts());
    }

    /// <summary>They were shown those for Expedition again, where it isn't, and another one was to be played.</summary>
    [Theory]
    [InlineData(GameModes.Casual)]
    [InlineData(GameModes.Gauntlet)]
    public void WhoeverPlaysWithADeckOfAllSets_ThatTheyHaveJustBuilt_FindsItAtHome(GameModes mode)
    {
        var choice = new SelectDeck(mode, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false);
        CommandUtil.Execute(choice);
        waitFor(VtrScenes.GameDeckSelect);
        // save() returns once the server has answered, so ShowNew gets the ID of a stored deck.
        // The deck is for Ruvavo while the choice was opened for Expedition, which is the case
        // that could lose it.
        game.Find<DeckSelectView>().ShowNew(save("Mixed", "Ruvavo"));
        game.Settle();
        game.Input.Click(game.Find<Button>("play"));
        game.WaitForThreads(() => choice.Completed);
        goHome();
        Assert.Equal(["Mixed"], game.Texts("deck").Intersect(names));
    }

    /// <summary>Tournaments are played with decks of all sets, and players would look in vain for the one that they have built.</summary>
    [Fact]
    public void DeckForExpedition_IsCopied_ForATournament()
    {
        // Two decks, so that the list to copy from offers a real choice and the right one has to
        // be taken.
        foreach (var name in new[] { "Mine", "Another" })
        {
            save(name, "Expedition");
        }

        var choice = new SelectDeck(GameModes.Event, DeckConstants.Default.DeckFormatID, cancelled: false);
        CommandUtil.Execute(choice);
        waitFor(VtrScenes.GameDeckSelect);
        Assert.Contains("Missing a deck?", game.Texts());
        game.Input.Click(game.Find<Button>("bring"));
        game.Settle();
        game.Input.Click(game.All<DeckTile>("ToCopy").Find(static tile => tile.Model!.Name == "Mine")!);
        game.Settle();
        game.WaitForThreads(static () => names.Contains("Mine (2)"));
        game.Settle();
        Assert.Equal("Mine (2)", game.Find<DeckSelectView>().Model!.SelectedDeck?.Name);

        // Nothing leads to decks that may not play, and the player's own matches stay as they were.
        Assert.False(game.Find<OtherFormatButton>().Object.ActiveInHierarchy);
        // The tournament needs a deck of the other flavor, but copying one for it must not switch
        // the flavor the player prefers elsewhere.
        Assert.Equal("Expedition", Prefs.Instance.PreferredDeckFlavor);
        game.Input.Click(game.Find<Button>("play"));
        game.WaitForThreads(() => choice.Completed);
        Assert.Equal("Mine (2)", choice.SelectedDeck?.Name);
    }

    /// <summary>Friends and those along the way play against any deck.</summary>
    [Theory]
    [InlineData(GameModes.Challenge)]
    [InlineData(GameModes.Campaign)]
    public void WhereAllDecksMayPlay_PlayersFindAllOfTheirs(GameModes mode)
    {
        // Campaign names a format and Challenge passes null. Both must offer the two toggles, so
        // the mode decides here and not the format.
        CommandUtil.Execute(new SelectDeck(mode, mode == GameModes.Campaign ? PregameDeckFormatUtil.ExpeditionDeckFormatID : null, cancelled: false));
        waitFor(VtrScenes.GameDeckSelect);
        Assert.All(["all", "expedition"], id => Assert.True(game.Find<Toggle>(id).Object.ActiveInHierarchy));
        game.Input.Click(game.Find<Toggle>("all"));
        game.Settle();
        Assert.True(game.Find<Button>("play").IsInteractable());
    }

    /// <summary>The next one moves under the player's hand; after the last there is only the one before.</summary>
    [Fact]
    public void DeletedDeck_LeavesTheChoiceToItsNeighbour()
    {
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        var view = game.Find<DeckSelectView>();
        // A copy of the order before anything is deleted, so the indices keep their meaning. With
        // five decks, 0 to 4: deleting 1 selects 2, deleting 4 selects 3, and deleting 0 while 3
        // is pressed keeps 3. It takes at least four, else decks[^2] would be the one deleted
        // first.
        var decks = view.DeckList.ToArray();
        delete(decks[1]);
        Assert.Equal(decks[2], view.Model!.SelectedDeck);
        delete(decks[^1]);
        Assert.Equal(decks[^2], view.Model.SelectedDeck);

        // Whoever doesn't wait for the server keeps what they have chosen meanwhile.
        delete(decks[0], next: decks[^2]);
        Assert.Equal(decks[^2], view.Model.SelectedDeck);

        void delete(DeckComponent deck, DeckComponent? next = null)
        {
            view.HandleDeckButton(deck);
            view.Event_Act(DeckSelectAction.Delete);
            game.Settle();
            game.Input.Click(game.Find<Button>("RedButton"));
            // Comes after the confirmation but before the wait for the server. With no other deck
            // given it presses the doomed one again, so the selection still has to move on when
            // that deck goes.
            view.HandleDeckButton(next ?? deck);
            game.WaitForThreads(() => !Decks.Find().All.ContainsKey(deck.DeckID));
            game.Settle();
        }
    }

    /// <summary>What looks like a mark is a part of its name.</summary>
    [Fact]
    public void DeckIsDeleted_UnderTheNameThatItsPlayerGaveIt()
    {
        CommandUtil.Execute(new DeleteDeckCommand(VantrelDecks.Create(new SerializableDeck { Name = "<b>Rain</b>" })));
        game.Settle();
        // Looks at the text as it is laid out, where a tag taken for a mark would be missing. Word
        // joiners (U+2060) are invisible and are removed first, since they could split the name.
        Assert.Contains(game.All<Text>("Prompts"), static text =>
            text.Lay().Text.Replace("\u2060", "", StringComparison.Ordinal).Contains("“<b>Rain</b>”", StringComparison.Ordinal));
    }

    [Fact]
    public void WhoeverHasNoRoomForAnotherDeck_ReadsThat()
    {
        var deck = Decks.Find().All.Values.First().ToSerializableDeck();
        deck.DeckID = SerializableDeck.EMPTY_DECKID;

        // Fills the collection without knowing its limit: the provider is asked before each save.
        // The deck has no ID, so each save adds one, and the frame lets the game work on it before
        // the next question.
        while (Finder.FindOrThrow<DeckValidationProvider>().DeckFlavorValidForMaxDeckCount("Ruvavo"))
        {
            CommandUtil.Execute(new SaveDeckToServer(deck));
            game.RunFrame();
        }

        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        // The button for a new deck speaks of Expedition decks and explains itself in a tooltip.
        // Copying, below, answers only after the click and speaks of decks in general.
        Assert.Equal("You have no room for another Expedition deck. Delete one first.", L.LT((string)game.Find<ValidatedSelectableStringTooltipSource>("NewDeck").Data!));
        game.Input.Click(game.Find<Button>("copy"));
        game.WaitForThreads(() => game.Texts().Contains("You have no room for another deck. Delete one first."));
    }

    [Fact]
    public void DecksInFiles_AreListed_AsSoonAsTheyAreThere_AndTheirCopiesCanBeDeleted()
    {
        var folder = Directory.CreateDirectory(Path.Combine(game.Host.DataFolder, "Decks")).FullName;
        CommandUtil.Execute(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
        waitFor(VtrScenes.DeckBuilderDeckSelect);
        // Written while the screen is already open, so the list has to notice the file by itself.
        // One line with one card is enough for a deck to be listed, even if it can't be played.
        File.WriteAllLines(Path.Combine(folder, "From a friend.txt"), [$"{Decks.Find().All.Values.First().Piles["GeneralPile"].First().Key}"]);
        game.WaitForThreads(() => game.Texts().Contains("From a friend"));

        // Until the player has seen it there, they mean the deck in whose place it came.
        game.RunFrames(10);
        press("From a friend");
        game.Settle();
        Assert.False(game.Find<Button>("delete").Interactable);
        Assert.Equal("decks.delete.notSaved", game.Find<Button>("delete").GetComponentOrThrow<TooltipSource>().Data);

        game.Input.Click(game.Find<Button>("copy"));
        game.WaitForThreads(static () => names.Contains("From a friend (2)"));
        game.Settle();
        // The copy is a stored deck, unlike the file it came from, and so it can be deleted here.
        Assert.True(game.Find<Button>("delete").Interactable);
    }

    /// <summary>Gauntlets, tournaments and campaigns only name a deck to the server.</summary>
    [Fact]
    public void DeckFromAFile_BelongsToThePlayersOwn_OnceTheyPlayWithIt()
    {
        var folder = Directory.CreateDirectory(Path.Combine(game.Host.DataFolder, "Decks")).FullName;
        var cards = Decks.Find().All.Values.First().Piles["GeneralPile"].ToArray();
        File.WriteAllLines(Path.Combine(folder, "What my friend from the harbour plays.txt"), cards.Select(static card => $"{card}"));
        // Long file names are cut: 29 characters and the ellipsis make 30. The tile and the stored
        // deck must both bear this form.
        const string name = "What my friend from the harbo…";
        var choice = choose();
        press(name);
        game.Input.Click(game.Find<Button>("play"));
        game.WaitForThreads(() => choice.Completed);
        // The lookup throws if the ID isn't in the collection, so this also proves that playing
        // has stored the deck.
        Assert.Equal(name, Decks.Find().All[choice.SelectedID!].Name);

        goHome();
        choose();
        Assert.Equal(choice.SelectedDeck, game.Find<DeckSelectView>().Model!.SelectedDeck);
        // The file is still in its folder, so the list could show it beside its stored deck.
        // Exactly one tile may remain.
        Assert.Single(game.All<DeckTile>(), static tile => tile.Model!.Name == name);
    }

    /// <summary>Else there would be another one after each change, until there is no room.</summary>
    [Fact]
    public void DeckFromAFile_TakesItsFormerPlace_UntilThePlayerChangesIt()
    {
        var file = Path.Combine(Directory.CreateDirectory(Path.Combine(game.Host.DataFolder, "Decks")).FullName, "Rain.txt");
        var cards = Decks.Find().All.Values.First().Piles["GeneralPile"].ToArray();
        var stone = ArchetypeUtil.GetArchetypeCardsFromName("Stone of Fire")![0].ArchetypeID;
        var first = play(cards);
        var second = play([.. cards, stone]);
        // The file has one card more, yet the ID is the same: the stored deck was overwritten and
        // no second one added.
        Assert.Equal((first, cards.Length + 1), (second, DeckUtil.GetMainDeck(Decks.Find().All[second]).Values.Sum()));

        var mine = Decks.Find().All[second].ToSerializableDeck();
        mine.Piles["GeneralPile"] = [.. cards, stone, stone];
        var save = new SaveDeckToServer(mine);
        CommandUtil.Execute(save);
        game.WaitForThreads(() => save.Completed);
        // The player has changed the stored deck to cards.Length + 2, so the file may not take
        // that place any more and gets another ID. The next line shows that the changed deck is
        // untouched.
        Assert.NotEqual(first, play(cards));
        Assert.Equal(cards.Length + 2, DeckUtil.GetMainDeck(Decks.Find().All[first]).Values.Sum());

        // Writes the file, plays with it and returns the ID under which the deck was stored. It
        // ends at home, so the next call opens a new choice.
        DeckID play(ArchetypeID[] written)
        {
            File.WriteAllLines(file, written.Select(static card => $"{card}"));
            var choice = choose();

            // Nobody comes back to this button at once.
            game.RunFrames(120);
            // A stored deck may have the name Rain as well. The one from the file is that whose ID
            // the collection doesn't know.
            game.Input.Click(game.All<DeckTile>().Find(static tile => tile.Model is { Name: "Rain", DeckID: var id } && !Decks.Find().All.ContainsKey(id))!);
            game.Input.Click(game.Find<Button>("play"));
            game.WaitForThreads(() => choice.Completed);
            goHome();
            return choice.SelectedID!;
        }
    }

    [Theory]
    [InlineData("fire", "Kindling")]
    [InlineData("high wat", "High Water")]
    [InlineData("hıgh wàt", "High Water")]
    public void Search_FindsDecksByTheirNamesAndColours(string words, string found)
    {
        var filter = new DeckTextFilterData { SearchQuery = words };
        // Single with a condition wants exactly one match, so words that fit a second deck fail
        // too. Fire isn't in the name Kindling and is found by colour; the dotless i and the
        // accent must match plain letters.
        Assert.Equal(found, Assert.Single(Decks.Find().All.Values, filter.Matches).GetOne<NameLookup>().Name);
    }

    /// <summary>
    /// Goes through all values of the enum, so a group added without a localized text fails here.
    /// </summary>
    [Fact]
    public void EveryGroupOfColours_HasAName() =>
        Assert.All(EnumUtil.Values<MultiFactionPairs.PairNames>(), static group => Assert.True(L.TryLocalize(EnumUtil.GetLocalizationKey(group), out _)));

    /// <summary>
    /// Opens a ranked Expedition choice and returns while the command is still running. Its result
    /// may only be read after a wait for Completed. Without offered decks, null is passed on.
    /// </summary>
    private SelectDeck choose(IReadOnlyList<DeckID>? offered = null)
    {
        var choice = new SelectDeck(GameModes.Ranked, PregameDeckFormatUtil.ExpeditionDeckFormatID, cancelled: false, offered);
        CommandUtil.Execute(choice);
        waitFor(VtrScenes.GameDeckSelect);
        return choice;
    }

    /// <summary>Gives the player another deck.</summary>
    /// <param name="name">What it is called.</param>
    /// <param name="flavor">Which games it is for.</param>
    /// <param name="more">What it has beside the cards of their first one.</param>
    private DeckID save(string name, string flavor, params IEnumerable<ArchetypeID> more)
    {
        var deck = Decks.Find().All.Values.First().ToSerializableDeck();
        deck.DeckID = SerializableDeck.EMPTY_DECKID;
        deck.Name = name;
        // Replaces all attributes of the first deck with the flavor alone, so nothing else of them
        // decides where the new deck is shown.
        deck.Attributes = new(new vrk.core.attributes.MutableAttributes([VantrelAttributes.DeckFormatFlavors.Factory([flavor])]));
        deck.Piles["GeneralPile"] = [.. deck.Piles["GeneralPile"], .. more];
        var save = new SaveDeckToServer(deck);
        CommandUtil.Execute(save);
        game.WaitForThreads(() => save.Completed);
        // SavedDeck is read only after completion. The ID is that of the stored deck, not the
        // empty one that was sent.
        return save.SavedDeck!.DeckID;
    }

    /// <summary>
    /// A choice that is still open ends by this without a deck, as the first test shows.
    /// </summary>
    private void goHome()
    {
        CommandUtil.Execute(new SceneTransition(VtrScenes.Landing));
        waitFor(VtrScenes.Landing);
    }

    /// <summary>
    /// Waits until the game stays at the scene, not merely until it is on its way there, and then
    /// settles so that views and texts can be read.
    /// </summary>
    private void waitFor(VtrScenes scene)
    {
        game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene));
        game.Settle();
    }

    /// <summary>
    /// Goes by the name on the tile and takes the first that fits. A deck that the list doesn't
    /// show gives null and the test ends with an exception. It doesn't settle, so callers do that
    /// where the effect takes frames.
    /// </summary>
    private void press(string deck) =>
        game.Input.Click(game.All<DeckTile>().Find(tile => tile.Model!.GetOne<NameLookup>().Name == deck)!.Object.GetComponentInChildren<Button>()!);
}
