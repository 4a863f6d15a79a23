/*
 * Opens a deck that counts as changed, then tries the ways out of the deck editor: other screens,
 * matches, another language, closing the game, a lost session. Most tests start such a move, wait
 * with expectQuestion until the player is asked, check that nothing has moved yet, and then
 * answer. Return lets the move go on, Escape calls it off, and a click on "No" gives the changes
 * up. Where nobody can be asked, the tests rename the deck to "Unfinished" and look for that name
 * among the saved decks with isThere.
 */
using System.Collections;
using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.cards;
using vantrel.decks.edit;
using vantrel.decks.formats.messages;
using vantrel.decks.model;
using vantrel.demoMode;
using vantrel.match.observing.staff;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.prompts.behaviours;
using vantrel.social;
using vantrel.store.purchases;
using vantrel.store.wallet;
using vantrel.tournaments.entry;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.endorsement;
using vrk.core.ids;
using vrk.engine.drawing;
using vrk.engine.ui;
using static vrk.core.localization.TextLocalization;

namespace vantrel.tests.deckEditor;

/// <summary>Whatever leads players away from a deck with changes, they are asked first what becomes of it.</summary>
public sealed class UnsavedDeckTests : IDisposable
{
    private readonly SignedInGame game = new("returning-player", nameof(VtrScenes.Landing));

    /// <summary>
    /// Runs before each case. The deck is flagged as changed when it is opened, so a test needs no
    /// edit of its own to bring up the question. The editor has to be on screen and at rest before
    /// a test presses keys or looks for its scene.
    /// </summary>
    public UnsavedDeckTests()
    {
        CommandUtil.Execute(new EditDeck(
            new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), ""), hasUnsavedChanges: true));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        game.Settle();
    }

    public void Dispose() => game.Dispose();

    /// <summary>They are signed in again for it.</summary>
    [Fact]
    public void AnotherLanguage_WaitsForTheAnswer()
    {
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Application, new PrefabDialogPrompt("MainOptions")));
        game.Settle();
        // Entry 3 is German, as the wait at the end shows.
        game.Find<DropDown>("language").Value = 3;
        game.Input.Click(game.All<Button>("save").Last(static button => button.ActiveAndEnabled));
        expectQuestion();
        // Neither the language nor the session may change before the answer, since the change ends
        // in a new sign-in.
        Assert.Equal(Locale.en_US, CurrentLocale);
        Assert.True(SessionProvider.Find().Initialized);

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => CurrentLocale == Locale.de_DE, HeadlessGame.FrameTime);
    }

    /// <summary>The list of decks shows that there is no room.</summary>
    [Fact]
    public void DeckThatAFriendHasSent_AndForWhichThereIsNoRoom_WaitsForTheAnswer()
    {
        // Makes a format known under the name that the imported deck carries. Its info is left at
        // the defaults, and the message expected below shows that this leaves no room for a deck.
        SessionProvider.Find().DispatchOfflineMessage(new DeckSelectFlavorInfos { Infos = new() { ["Nowhere"] = new() } }, sanitize: false);
        CommandUtil.Execute(new ImportLinkedDeckCommand("FORMAT:Nowhere\n4 Kiln Hound (Set1 #10)"));
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You have no room for another deck."), HeadlessGame.FrameTime);
        Assert.Equal(VtrScenes.DeckBuilderDeckSelect, VtrScenesUtil.GetCurrentVtrScene());
    }

    /// <summary>
    /// The friend has to be available for a challenge, or First throws. After the answer the player
    /// comes to the choice of a deck for the match, not to the match itself.
    /// </summary>
    [Fact]
    public void AMatchAgainstAFriend_WaitsForTheAnswer()
    {
        var friends = Finder.FindOrThrow<IVantrelSocialProvider>();
        friends.ChallengeFriend(friends.Friends.First(static friend => friend.AvailableForChallenge));
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect, HeadlessGame.FrameTime);
    }

    /// <summary>Whoever lacks gems for a look of the deck gets them, and is led to that look in the store.</summary>
    [Fact]
    public void TheStore_AfterGemsThatWereMissing_WaitsForTheAnswer()
    {
        var gems = WalletProvider.Find().Get(CurrencyTypes.RealCurrency).GetValue();
        // One gem more than the player owns, so that there is something missing whatever the
        // balance of the account is.
        Finder.FindOrThrow<GoToExternalProductSuggestion>()
            .ShowExternalProductSuggestion(gems + 1, new GoToStore(GoToStore.ShopState.None), VantrelModalScope.Session);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Take them"), HeadlessGame.FrameTime);
        game.Settle();
        // This Return takes the gems. The one further down answers the question about the deck,
        // which comes up only because the purchase leads on to the store.
        game.Input.Press(Key.Return);
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Store, HeadlessGame.FrameTime);
    }

    /// <summary>The player is in a tournament, and another round of it begins.</summary>
    [Fact]
    public void TheNextRound_WaitsForTheAnswer()
    {
        var (session, tournament, run) = (SessionProvider.Find(), new TournamentID(Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()));
        // The first round has no end in sight until the test sets one, and the second is there to
        // follow it.
        TournamentV2RoundData[] rounds = [new() { RoundID = new(Guid.NewGuid()), RoundEndTime = ZarnTime.MaxValue }, new() { RoundID = new(Guid.NewGuid()) }];
        session.DispatchOfflineMessage(new TournamentV2Status { Definitions = [new() { TournamentID = tournament, RoundData = rounds }] }, sanitize: false);
        CreateTournamentContext.Begin(tournament, run, rounds[0].RoundID);
        game.RunFrames(3);
        // Ends the round by changing the object that went out with the message; a new object would
        // leave the tournament as it was. The frames before let the game see the round while it
        // still runs.
        rounds[0].RoundEndTime = session.ServerTimeNow;
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.TournamentSelect, HeadlessGame.FrameTime);
    }

    /// <summary>It takes a while on a slow line. Nobody has to say twice that they want to save it.</summary>
    [Fact]
    public void WhoeverSavesTheDeck_AndClosesTheGameAtOnce_IsAskedNothing()
    {
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name = "Unfinished";
        // Holds the server's answers back for half a second, so that the save is still under way
        // when the game is asked to close.
        game.Server.Sessions[0].Misbehaviour.Delay = TimeSpan.FromSeconds(0.5);
        OpenDeck.Find()!.Leave(saves: true);
        game.WaitForThreads(static () => OpenDeck.Find()!.IsSaving, HeadlessGame.FrameTime);
        game.Host.RequestQuit();
        // Gives a question the time to appear, without which its absence would prove nothing.
        // Afterwards the deck has to arrive before the game agrees to close.
        game.RunFrames(10);
        Assert.DoesNotContain("What you don’t save is lost.", game.Texts("Prompts"));
        game.WaitForThreads(() => isThere("Unfinished"));
        game.RunUntil(() => game.Engine.Quit.IsAgreed);
    }

    /// <summary>As in the desktop's list of programs.</summary>
    [Fact]
    public void WhoeverClosesTheGameOutOfSight_SeesTheQuestion()
    {
        // Nobody could see a question in a minimised window, so asking has to bring the window
        // back.
        game.Host.Window.Minimize();
        game.Host.RequestQuit();
        expectQuestion();
        Assert.False(game.Host.Window.IsMinimized);
    }

    /// <summary>As in a tunnel.</summary>
    [Fact]
    public void WhoeverClosesTheGame_WhileADeckCanNotBeSaved_CanDoWithoutIt()
    {
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name = "Unfinished";
        // The server stays silent from here on, so the save can't finish and IsSaving holds until
        // the question comes.
        game.Server.Sessions[0].Misbehaviour.Silent = true;
        OpenDeck.Find()!.Leave(saves: true);
        game.WaitForThreads(static () => OpenDeck.Find()!.IsSaving, HeadlessGame.FrameTime);
        game.Host.RequestQuit();
        game.RunUntil(() => game.Texts("Prompts").Contains("What you don’t save is lost."));
        game.Settle();
        // "No" gives the deck up: the game closes although the save was never answered.
        game.Input.Click(game.All<Text>("Prompts").First(static one => one.ActiveAndEnabled && one.Value == "No"));
        game.RunUntil(() => game.Engine.Quit.IsAgreed);
    }

    /// <summary>They want to have it, and the server hasn't got it yet.</summary>
    [Fact]
    public void WhoeverClosesTheGame_AndWaitsForTheirDeck_FindsItSaved()
    {
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name = "Unfinished";
        // Kept in a variable because the same line is silenced here and released again at the end.
        var line = game.Server.Sessions[0].Misbehaviour;
        line.Silent = true;
        OpenDeck.Find()!.Leave(saves: true);
        game.WaitForThreads(static () => OpenDeck.Find()!.IsSaving, HeadlessGame.FrameTime);
        game.Host.RequestQuit();
        game.RunUntil(() => game.Texts("Prompts").Contains("What you don’t save is lost."));
        game.Settle();
        game.Input.Click(game.All<Text>("Prompts").First(static one => one.ActiveAndEnabled && one.Value == "Yes"));
        // Divides a span of 7 by the length of a frame, so that the same game time passes whatever
        // that length is. All through it the game must stay open, as the save has no answer yet.
        game.RunFrames((int)(7 / HeadlessGame.FrameTime));
        Assert.False(game.Engine.Quit.IsAgreed);

        // With the line in order again the save comes through, and only then may the game close.
        // No further answer from the player is needed.
        line.Stop();
        game.WaitForThreads(() => game.Engine.Quit.IsAgreed, HeadlessGame.FrameTime);
        Assert.True(isThere("Unfinished"));
    }

    /// <summary>The game is opened to visitors.</summary>
    [Fact]
    public void AFair_WaitsForTheAnswer()
    {
        game.AddService<ActivateDemoModeButton>().ActivateDemoModeAndReturnToLanding();
        expectQuestion();
        // Demo mode must still be off here; switching it on before the answer would take the
        // player away from the deck unasked.
        Assert.False(DemoMode.Activated);

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DemoLanding, HeadlessGame.FrameTime);
    }

    /// <summary>Staff can watch any match.</summary>
    [Fact]
    public void WhoeverWouldRatherStay_FindsAllAsItWas()
    {
        CommandUtil.Execute(new PromptToJoinAsAdmin());
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Watch a match"), HeadlessGame.FrameTime);
        game.Settle();
        // Names the player whose match is to be watched. The question about the deck comes after
        // this prompt, and Escape answers that question only.
        game.Input.Type("annabel");
        game.Input.Press(Key.Return);
        expectQuestion();
        game.Input.Press(Key.Escape);
        game.Settle();
        // Staying means three things: the same screen, the changes still flagged as unsaved, and
        // no match started behind the player's back.
        Assert.True(VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilder));
        Assert.True(OpenDeck.Find()!.UnsavedChanges);
        Assert.False(CommandRegistry.IsRunning<PlayGameCommand>());
    }

    /// <summary>
    /// Five minutes give the player time to accept, so the match is offered in a prompt. The first
    /// Return accepts it and the second answers the question about the deck.
    /// </summary>
    [Fact]
    public void AMatchThatWaits_WaitsForTheAnswer()
    {
        call(TimeSpan.FromMinutes(5));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match is ready"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        expectQuestion();
        Assert.Equal(VtrScenes.DeckBuilder, VtrScenesUtil.GetCurrentVtrScene());

        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, HeadlessGame.FrameTime);
    }

    /// <summary>Before a match that begins by itself there is no time to ask. Anybody else can forget it.</summary>
    [Theory]
    [InlineData(VtrScenes.Playmat)]
    [InlineData(VtrScenes.Store)]
    public void WhoeverIsLedAwayUnasked_FindsTheDeckSaved(VtrScenes screen)
    {
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name = "Unfinished";

        // Two ways that don't ask: a match without any waiting time, and a transition executed
        // directly rather than endorsed first.
        if (screen == VtrScenes.Playmat)
        {
            call(TimeSpan.Zero);
        }
        else
        {
            CommandUtil.Execute(new SceneTransition(screen));
        }

        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == screen, HeadlessGame.FrameTime);
        // The deck may arrive after the new screen does, so it gets a wait of its own.
        game.WaitForThreads(static () => isThere("Unfinished"), HeadlessGame.FrameTime);
    }

    /// <summary>Somebody signs in elsewhere, or the line stays down.</summary>
    [Fact]
    public void WhoeverLosesTheirSession_GoesOnWithTheirChanges_AsSoonAsTheyOpenTheDeckAgain()
    {
        var deck = Finder.FindOrThrow<DeckEditScene>().Model;
        var cards = deck.Deck.CardCounts.ToDictionary();
        Assert.True(deck.MoveFromDeck(cards.Keys.First()));
        deck.Composition.GetOne<DeckName>().Name = "Unfinished";
        // Taken again after the card was removed. ToDictionary copies, so the first copy still
        // holds the old counts and would not match the deck that comes back.
        cards = deck.Deck.CardCounts.ToDictionary();
        game.Settle();
        game.Server.Sessions[0].Misbehaviour.EndAfter(0, cleanly: true);
        game.Server.SwitchFeature("leagues", open: true);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The connection to the server was lost."), elapsed: 0.01);
        game.RunFrames(15);
        // Single also checks that the prompt offers one button and no other choice.
        game.Input.Click(Assert.Single(game.All<PromptButtonRenderer>()).GetComponent<Button>()!);
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Landing), elapsed: 0.01);

        // Opened without hasUnsavedChanges, unlike in the constructor. The flag checked below can
        // therefore only come from the changes that were kept.
        CommandUtil.Execute(new EditDeck(new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, Decks.Find().All.Values.First(), "")));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilder), HeadlessGame.FrameTime);
        deck = Finder.FindOrThrow<DeckEditScene>().Model;
        Assert.Equal(("Unfinished", true), (deck.Composition.GetOne<DeckName>().Name, OpenDeck.Find()!.UnsavedChanges));
        Assert.Equal(cards, deck.Deck.CardCounts);
    }

    /// <summary>There would be another try in each frame, and no match.</summary>
    [Fact]
    public void DeckThatIsRefusedRightBeforeAMatch_ComesToItAsItWasSaved()
    {
        // The server's time stands for the match. The same value goes into each call of SaveFor,
        // so that they all ask about one match.
        var (deck, match) = (OpenDeck.Find()!, SessionProvider.Find().ServerTimeNow);
        // An ID with all bits set belongs to no card, which gets the deck refused. markDirty is
        // off, as the deck already counts as changed.
        Finder.FindOrThrow<DeckEditScene>().Model.SetCosmeticsArchetype(DeckConstants.DECK_BOX_PILE, [new ArchetypeID(Guid.AllBitsSet)], markDirty: false);
        // Null means that there is no result yet. The wait below calls SaveFor again and again, as
        // a match would, until it returns a deck.
        Assert.Null(deck.SaveFor(match));
        game.WaitForThreads(() => deck.SaveFor(match) is not null, HeadlessGame.FrameTime);
        // After the refusal the match gets the last saved version, and the changes remain unsaved
        // instead of being lost.
        Assert.Equal((deck.Saved, true), (deck.SaveFor(match), deck.UnsavedChanges));
    }

    /// <summary>
    /// Here the player leaves with Escape and gives the changes up. The name must not turn up among
    /// the decks, and no save may still be running that could bring it there later.
    /// </summary>
    [Fact]
    public void WhoeverGivesTheirChangesUp_FindsTheDeckAsItWas()
    {
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name = "Unfinished";
        game.Input.Press(Key.Escape);
        expectQuestion();
        game.Input.Click(game.All<Text>("Prompts").Single(static text => text.Value == "No"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.DeckBuilder, HeadlessGame.FrameTime);
        game.Settle();
        Assert.False(isThere("Unfinished"));
        Assert.False(CommandRegistry.IsRunning<SaveDeck>());
    }

    /// <summary>Something else on the screen may keep them there, or they have changed their mind.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoeverGivesTheirChangesUp_ButStays_StillHasThem(bool isKept)
    {
        // Two reasons to stay: Keeper refuses the move after the question is answered, or nothing
        // refuses and the move simply doesn't follow.
        if (isKept)
        {
            Finder.FindOrThrow<SceneChangeEndorser>().Subscribe(new Keeper());
        }

        // Only asks whether the player may leave. It changes no screen itself, so the editor is
        // still open afterwards in both cases.
        CommandUtil.Execute(new EndorseSceneTransition());
        expectQuestion();
        game.Input.Click(game.All<Text>("Prompts").Single(static text => text.Value == "No"));
        game.WaitForThreads(static () => !CommandRegistry.IsRunning<EndorseSceneTransition>(), HeadlessGame.FrameTime);
        var deck = Finder.FindOrThrow<DeckEditScene>().Model.Composition;
        deck.GetOne<DeckName>().Name = "Unfinished";

        // Without Keeper a new change is flagged by hand. With Keeper the test leaves the flag
        // alone and still expects the deck to be saved when the match begins.
        if (!isKept)
        {
            deck.GetOne<OpenDeck>().UnsavedChanges = true;
        }

        call(TimeSpan.Zero);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Playmat, HeadlessGame.FrameTime);
        game.WaitForThreads(static () => isThere("Unfinished"), HeadlessGame.FrameTime);
    }

    /// <summary>What they wanted to save takes longer, or they still read what is wrong with it.</summary>
    [Theory]
    [InlineData(VtrScenes.Playmat, TestDisplayName = "A match has begun")]
    [InlineData(VtrScenes.Draft, TestDisplayName = "Others pick their cards with them")]
    public void WhoeverIsElsewhere_BeforeTheyCouldLeaveTheDeck_StaysThere(VtrScenes elsewhere)
    {
        // Clears the flag that the constructor has set and empties the deck, so that leaving isn't
        // held up by unsaved changes but by Dawdler.
        OpenDeck.Find()!.UnsavedChanges = false;
        Finder.FindOrThrow<DeckEditScene>().Model.SetDeckCounts(new Dictionary<ArchetypeID, int>());
        Finder.FindOrThrow<SceneChangeEndorser>().Subscribe(new Dawdler(elsewhere));
        // Starts to leave the editor. Dawdler keeps this attempt open until the player has arrived
        // at the other screen.
        game.Input.Press(Key.Escape);
        game.Settle();

        if (elsewhere == VtrScenes.Playmat)
        {
            call(TimeSpan.Zero);
        }
        else
        {
            CommandUtil.Execute(new SceneTransition(elsewhere));
        }

        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == elsewhere, HeadlessGame.FrameTime);
        // Now the old attempt to leave has come to its end. Only after that does the last check
        // show that it didn't pull the player away again.
        game.WaitForThreads(static () => !CommandRegistry.IsRunning<EditDeck>(), HeadlessGame.FrameTime);
        game.Settle();
        Assert.True(VtrScenesUtil.IsStayingAt(elsewhere));
    }

    /// <summary>The deck is saved as it is.</summary>
    [Fact]
    public void WhoeverWantsToLeave_AsAMatchBegins_IsAskedNothingMore()
    {
        Finder.FindOrThrow<DeckEditScene>().Model.Composition.GetOne<DeckName>().Name = "Unfinished";
        // Fetched while the editor is still there, because the test needs it after the scene has
        // gone.
        var endorser = game.Find<UnsavedDeckChangesEndorser>();
        call(TimeSpan.Zero);
        game.WaitForThreads(static () => Finder.FindOrThrow<TransitionMutex>().Transitioning, HeadlessGame.FrameTime);
        game.WaitForThreads(static () => !Finder.TryFind<DeckEditScene>().Exists(), HeadlessGame.FrameTime);
        // Calls the handler directly, at the awkward moment when the match is on its way and the
        // editor has already been taken down. It has to finish without an answer from anybody.
        CommandUtil.Execute(((IRequestHandler<SceneChangeRequest>)endorser).Handle(new SceneChangeRequest()));
        game.WaitForThreads(static () => isThere("Unfinished"), HeadlessGame.FrameTime);
    }

    /// <summary>
    /// Looks at the player's collection, not at the model in the editor, so a new name is found
    /// only once the deck has been saved.
    /// </summary>
    private static bool isThere(string name) => Decks.Find().All.Values.Any(deck => deck.GetOne<NameLookup>().Name == name);

    /// <summary>
    /// Gives the signed-in player a match without a named opponent. With no waiting time it begins
    /// by itself; with some, the player is asked to accept it first.
    /// </summary>
    private void call(TimeSpan wait) => game.Server.SetMatch(game.Server.Sessions[0].Username!, other: null, wait);

    /// <summary>
    /// Waits for the command that asks, not for its text, and then lets the screen come to rest so
    /// that the next key or click reaches the prompt. The answer is left to the caller.
    /// </summary>
    private void expectQuestion()
    {
        game.WaitForThreads(static () => CommandRegistry.IsRunning<ValidateDeckBuilderExit>(), HeadlessGame.FrameTime);
        game.Settle();
    }

    /// <summary>
    /// Refuses the first time it is asked and ends at once, like anything else on the screen that
    /// keeps the player there.
    /// </summary>
    private sealed class Keeper : IRequestHandler<SceneChangeRequest>
    {
        public IEnumerator Handle(SceneChangeRequest request)
        {
            request.Deny();
            yield break;
        }
    }

    /// <summary>
    /// Neither agrees nor refuses: it holds the request open until the player has settled at the
    /// given screen. If that never happens, the request never ends.
    /// </summary>
    private sealed class Dawdler(VtrScenes until) : IRequestHandler<SceneChangeRequest>
    {
        public IEnumerator Handle(SceneChangeRequest request) => new While(() => !VtrScenesUtil.IsStayingAt(until));
    }
}
