/*
 * Plays drafts, forges, crucibles and gauntlets as a signed-in player would, and checks what the
 * screen, the providers and the wallet say afterwards. A test mostly opens a game in a named
 * situation, clicks or presses keys, and lets frames pass until a text or a scene has come. Where
 * something must happen behind the screen's back, it writes to the session, hands it a message as
 * if from the server, or makes the server misbehave. The helpers at the end share one rule: cards
 * must lie still for a while before a click on them counts. The tests of the opponents' line and
 * of the order in a pack need no game.
 */
using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.zoom;
using vantrel.collection.zoom;
using vantrel.context;
using vantrel.deckEditor.table;
using vantrel.decks.model;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.rewards;
using vantrel.runs;
using vantrel.runs.crucible;
using vantrel.runs.draft;
using vantrel.runs.forge;
using vantrel.runs.gauntlet;
using vantrel.runs.line;
using vantrel.runs.picks;
using vantrel.store.wallet;
using vantrel.tournaments.prizes;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.collection;
using vrk.core.draft;
using vrk.core.ids;
using vrk.engine.ui;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.tests.runs;

/// <summary>Runs whose decks the player puts together on the way. Their matches count once, even if the line breaks on every screen.</summary>
public sealed class PickedRunsTests
{
    /// <summary>
    /// Each take clicks just one card, so the situation has to stand right before the thirtieth
    /// pick. The second take waits for a scene instead of a pick number, because no pick follows
    /// the last one.
    /// </summary>
    [Fact]
    public void WhoeverHasForgedADeck_MeetsTheFirstOpponentWithIt()
    {
        using var game = new SignedInGame("forge-midway", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Forge"));
        wait(game, VtrScenes.Draft);
        take(game, "Cards", () => game.Texts().Contains("Pick 30 of 30"));
        take(game, "Cards", static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Events);
        Assert.Contains("0 wins, 0 losses", game.Texts());

        // Cut is handed over here, not called: the player gets the means to break the line on the
        // way. Assert.Single also makes sure that there is just one session whose line can be cut.
        var player = new RestlessPlayer(game, seed: 1) { Arrived = Assert.Single(game.Server.Sessions).Cut };

        // The game already stands at Events when the loop begins, so the scene alone would end it
        // at once. Only when a match has been counted does being at Events mean that the player
        // has come back from it.
        while (player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Events)
        {
            player.RunFrame();
        }

        game.Settle();
        Assert.Contains("1 win, 0 losses", game.Texts());
    }

    /// <summary>It can have been given up on another device.</summary>
    [Theory]
    [InlineData(GameModes.Forge)]
    [InlineData(GameModes.Gauntlet)]
    public void MatchOfARunThatIsGone_DoesNotBegin_AndThePlayerReadsWhy(GameModes mode)
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.Landing));
        // A new Guid can belong to no run the server knows, which stands for a forge that is gone.
        // The gauntlet is asked for by its deck format, without choosing a deck first, and this
        // player has none running.
        CommandUtil.Execute(mode == GameModes.Forge
            ? new PlayForgeGame(new DraftEntryID(Guid.NewGuid()))
            : new PlayGauntletGame(requireDeckSelection: false, DeckConstants.Default.DeckFormatID));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The match could not begin: This run is no longer there."), HeadlessGame.FrameTime);
    }

    [Fact]
    public void EachWinInTheCrucible_HasAPackJoinTheDeck()
    {
        using var game = new SignedInGame("crucible-pack", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Crucible"));
        wait(game, VtrScenes.CrucibleDraft);
        // The run is fetched once and measured twice. The comparison below therefore also needs
        // the game to update this very object when the pack has joined the deck; an object left
        // behind would still show the old size.
        var run = GameModeProvider.Find().GetStateForMode(GameModes.Crucible)!;
        var size = sizeOf(run);
        // One pack is taken here, and Events follows it directly, so the first match is played
        // with the larger deck.
        take(game, "Take", static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Events);
        Assert.True(sizeOf(run) > size);

        var player = new RestlessPlayer(game, seed: 1) { Arrived = Assert.Single(game.Server.Sessions).Cut };

        while (player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Events)
        {
            player.RunFrame();
        }

        // Back from a won match, the run offers a pack again. Settle comes first, since the loop
        // ends in the very frame in which the scene has changed.
        game.Settle();
        Assert.Contains("Choose a pack", game.Texts());
    }

    [Fact]
    public void WhoeverLeavesALostCrucibleThatBroughtNothing_CanBeginAnother()
    {
        using var game = new SignedInGame("crucible-lost", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Crucible"));
        // A lost run opens at Events and not at CrucibleDraft, as there is no pack left to choose.
        wait(game, VtrScenes.Events);
        game.Settle();
        game.Input.Click(game.Find<Button>("Leave"));
        wait(game, VtrScenes.Landing);
        // The scene can change before the run's state does, so this waits instead of asserting.
        // The state is asked of the provider anew each time, and it has to be Initial before
        // another run can begin.
        game.WaitForThreads(static () => GameModeProvider.Find().GetStateForMode(GameModes.Crucible)!.State == EventState.EventStatus.Initial);
    }

    /// <summary>It can have begun on another device.</summary>
    [Fact]
    public void WhoeverCanBeginNoCrucible_ReadsWhy_AndFindsTheirRunAtHome()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        CommandUtil.Execute(new CrucibleBuyinCommand());
        wait(game, VtrScenes.HeroSelect);
        // The start is written straight to the session, so the screen for choosing a hero stays
        // open while a run begins without it. It has to come after that screen is reached and
        // before the click on Begin, which then is the second start and is refused.
        SessionProvider.Find().Write(new CrucibleModeStart(Finder.FindOrThrow<CrucibleInfoProvider>().AllHeroes[0].HeroID!, "Normal"));
        game.Input.Click(game.Find<Button>("Begin"));
        game.WaitForThreads(() => game.Texts().Contains("You are in the middle of a run already."), HeadlessGame.FrameTime);
        Assert.True(VtrScenesUtil.IsStayingAt(VtrScenes.Landing));
        // The refusal must not harm the run that the first start began: it is still there, and
        // still Drafting.
        Assert.Equal(EventState.EventStatus.Drafting, GameModeProvider.Find().GetStateForMode(GameModes.Crucible)!.State);
    }

    [Fact]
    public void WhoeverChoosesAHeroByKeys_CanBeginAtOnce()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.HeroSelect));
        game.Settle();
        // GoTo only moves the selection onto the fourth hero; Return chooses it. The selection
        // must then jump to Begin by itself, so that another Return would start the run.
        game.Input.GoTo(game.All<Button>("Heroes")[3]);
        game.Input.Press(Key.Return);
        game.RunFrames(2);
        Assert.True(game.Find<Button>("Begin").IsSelected);
    }

    [Fact]
    public void LastPickOfADraft_LeadsToItsDeck_AndThatToItsFirstOpponent()
    {
        using var game = new SignedInGame("draft-last-pick", nameof(VtrScenes.Draft));
        game.WaitForThreads(() => game.All<Button>("Cards").Exists(static button => button.ActiveAndEnabled), HeadlessGame.FrameTime);
        game.RunFrames(60);
        // The situation has one pick left, so a single card is enough to reach DeckBuilder.
        take(game, "Cards", static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.DeckBuilder);
        // This deck isn't fit to play. The button brings up a prompt that gives the reason, and
        // Return accepts it and goes on to Events with the deck as it is.
        game.Input.Click(game.Find<Button>("illegal"));
        game.WaitForThreads(
            () => game.Texts("Prompts").Any(static text => text.Contains("It has too little power.", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        game.Input.Press(Key.Return);
        wait(game, VtrScenes.Events);
        // The warning doesn't end with the prompt: at Events the control for playing is disabled,
        // and its tooltip names the power cards again.
        Assert.Contains("Power cards:", game.Find<SetInteractableOnValidEventDeck>().DisabledTooltip, StringComparison.Ordinal);
        Assert.Contains("0 wins, 0 losses", game.Texts());
    }

    /// <summary>Keys go on with the next cards, not with the way out.</summary>
    [Fact]
    public void Keys_PickOneCardAfterAnother()
    {
        using var game = new SignedInGame("draft-midway", nameof(VtrScenes.Draft));
        game.WaitForThreads(() => game.Texts().Contains("Pick 17 of 48"), HeadlessGame.FrameTime);
        game.Settle();
        // The arrow is pressed once, before the loop. Inside it there is only Return, so the
        // selection has to find its way to a card of each new pack by itself.
        game.Input.Press(Key.RightArrow);

        // Three presses take the picks 17, 18 and 19, and the loop ends with pick 20 on the
        // screen. Each round waits until the cards lie still, since a press on moving ones would
        // take nothing.
        for (var pick = 18; pick < 21; pick++)
        {
            game.Input.Press(Key.Return);
            game.WaitForThreads(() => game.Texts().Contains($"Pick {pick} of 48"), HeadlessGame.FrameTime);
            game.RunUntil(() => !game.Find<DraftCardArea>().IsMoving);
        }

        // A card can't be given back, so some players want to hold the key for it.
        Prefs.Instance.UseDelayedConfirmationForGamepad.SetWithoutSave(true);
        game.RunFrames(2);
        // With the delayed confirmation a short press must do nothing, even 60 frames later.
        // Below, the key goes down on the device and comes up only after pick 21 has appeared, so
        // that it is held long enough.
        game.Input.Press(Key.Return);
        game.RunFrames(60);
        Assert.Contains("Pick 20 of 48", game.Texts());
        game.Host.Devices.Press(Key.Return);
        game.WaitForThreads(() => game.Texts().Contains("Pick 21 of 48"), HeadlessGame.FrameTime);
        game.Host.Devices.Release(Key.Return);
    }

    /// <summary>Nobody has read them by then, and no card can be given back.</summary>
    [Fact]
    public void CardsThatStillMove_AreNotTaken()
    {
        using var game = offer();
        var area = game.Find<DraftCardArea>();
        // Choose is called on the card itself, without pointer or keys. The rule about moving
        // cards is thus tested where the choice is made, and not only in the input before it.
        first(game)!.Choose();
        waitForNext(game);
        // The pick number changes while the new cards are still on their way. Without this check
        // the test could pass with no moving card ever tried.
        Assert.True(area.IsMoving);

        game.RunUntil(hasCome, "the next pack");
        // Loaded is false while a pick waits for the server's answer. True here, together with the
        // unchanged number, means that none of the tries was even sent.
        Assert.True(DraftModeProvider.Find().DraftData.Loaded);
        Assert.Contains("Pick 18 of 48", game.Texts());

        bool hasCome()
        {
            // The condition acts as well as asks: in each frame in which the cards move it tries
            // to take the first one. Between two offers there is none, hence the check for its
            // existence.
            if (area.IsMoving && first(game) is var card && card.Exists())
            {
                card.Choose();
            }

            return !area.IsMoving;
        }
    }

    /// <summary>The pointer is where the last card was, and another one has come there.</summary>
    [Fact]
    public void WhoeverPressesOn_TakesNoCardThatNobodyCanHaveRead()
    {
        using var game = offer();
        read(game);
        game.Input.Click(first(game)!);
        waitForNext(game);
        game.RunUntil(() => !game.Find<DraftCardArea>().IsMoving);
        // The cards have just come to rest, and this click comes in the same moment, so it must
        // take nothing: the number is still 18 after read has waited. The same click after that
        // wait counts, and leads to 19.
        game.Input.Click(first(game)!);
        read(game);
        Assert.Contains("Pick 18 of 48", game.Texts());

        game.Input.Click(first(game)!);
        game.WaitForThreads(() => game.Texts().Contains("Pick 19 of 48"), HeadlessGame.FrameTime);
    }

    /// <summary>The first cards come to where they have paid.</summary>
    [Fact]
    public void WhoeverPressesOnAsTheyEnter_TakesNoCardByIt()
    {
        using var game = new SignedInGame("draft-midway");
        // The place is a share of the screen, a quarter from one side and 35 hundredths along the
        // other, so that it lies on an offered card at other sizes, too.
        var place = game.Host.Screen.Size * new Vector2(0.25f, 0.35f);
        game.Input.Click(place);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Draft));
        game.WaitForThreads(() => game.Texts().Contains("Pick 17 of 48"), HeadlessGame.FrameTime);
        game.RunUntil(() => !game.Find<DraftCardArea>().IsMoving);
        game.RunFrames(20);
        game.Input.Click(place);
        game.RunFrames(30);
        Assert.Contains("Pick 17 of 48", game.Texts());

        // The click before this one took nothing, although the cards had lain still for 20 frames.
        // This one at the same place takes a card, which proves that the place does lie on one and
        // that the first check wasn't empty.
        game.Input.Click(place);
        waitForNext(game);
    }

    [Fact]
    public void WhoeverHoldsACardUntilTimeIsUp_DoesNotTakeTheNextOneInItsPlace()
    {
        using var game = offer();
        var draft = DraftModeProvider.Find();
        game.Input.MoveMouse(game.Input.PointOf(first(game)!));
        // The button goes down here and comes up only after the offer has changed, which Click
        // could not do. The two frames let the game notice the press before the pick is made past
        // it.
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrames(2);

        // Another one is taken for the player.
        Assert.True(draft.SelectItem(first(game)!.Stack!.ActiveArchetypeID, draft.DraftData.ActiveSource));
        waitForNext(game);
        game.RunUntil(() => !game.Find<DraftCardArea>().IsMoving);
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrames(2);
        // Letting go over the new card must neither send a pick, which Loaded would show, nor have
        // brought one, which the number would show.
        Assert.True(draft.DraftData.Loaded);
        Assert.Contains("Pick 18 of 48", game.Texts());
    }

    /// <summary>As in the collection. Whoever asks by keys sees all of it.</summary>
    [Fact]
    public void OfferedCard_IsExplained_AndKeysEnlargeIt()
    {
        using var game = offer();
        var card = first(game)!;
        // The pointer first goes to a corner, so that it surely comes onto the card from outside.
        // The explanation needs some time over the card, for which the 40 frames are meant.
        game.Input.MoveMouse(2, 2);
        game.Input.MoveMouse(game.Input.PointOf(card));
        game.RunFrames(40);
        var shown = game.Find<VantrelMozContentController>("ScreenZoom");
        Assert.Equal(card.Stack!.RenderComposition, shown.Source);
        Assert.NotNull(shown.Card);

        // Keys act on what is selected, not on what lies under the pointer, so the card has to be
        // selected before LeftShift can enlarge it.
        game.Input.GoTo(card.GetComponent<Button>()!);
        game.Input.Press(Key.LeftShift);
        Assert.True(game.Find<ZoomedCardController>().IsShowing);
    }

    /// <summary>Nobody can give a card back that they only wanted to read.</summary>
    [Fact]
    public void FingerThatStaysOnAnOfferedCard_ReadsIt_AndTakesNothing()
    {
        using var game = offer();
        // The finger stays down for 40 frames, which makes the touch a look at the card. Lifting
        // it must not count as a click, so the pick is still 17.
        game.Input.Touch(game.Input.PointOf(first(game)!), frames: 40);
        game.Settle();
        Assert.True(game.Find<ZoomedCardController>().IsShowing);
        Assert.Contains("Pick 17 of 48", game.Texts());
    }

    /// <summary>The next pack can have the card that the player held, too.</summary>
    [Fact]
    public void CardThatComesAgain_IsNotTakenByThePressOnTheOneBefore()
    {
        using var game = offer();
        var card = first(game)!;
        game.Input.MoveMouse(game.Input.PointOf(card));
        game.Host.Devices.Press(PointerButton.Left);
        game.RunFrames(2);
        // Switching the card off and on between press and release does what a new pack does to it,
        // while the card itself remains the same. The release must then not complete the press
        // from before.
        card.Object.SetActive(false);
        card.Object.SetActive(true);
        game.RunFrames(2);
        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrames(2);
        Assert.Contains("Pick 17 of 48", game.Texts());
    }

    [Fact]
    public void DraggedCard_IsTakenWhereItIsDropped_UnlessAnotherOneWasTakenMeanwhile()
    {
        using var game = offer();
        // The first half shows the plain case: a card dropped in the zone is taken, and pick 18
        // follows.
        game.Input.Drag(first(game)!, game.Find<DeckEditDropZone>());
        waitForNext(game);
        game.RunUntil(() => !game.Find<DraftCardArea>().IsMoving);

        var draft = DraftModeProvider.Find();
        var handler = game.Find<DraftMouseHandler>();
        // The handler is called directly, since a pick has to fall between the start and the end
        // of the drag. While the first card hangs on the pointer, the last one of the offer is
        // taken.
        Assert.True(handler.StartDrag(first(game)!.Stack!));
        Assert.True(draft.SelectItem(draft.DraftData.GetItems(Sources.Collection)[^1], draft.DraftData.ActiveSource));
        game.WaitForThreads(() => game.Texts().Contains("Pick 19 of 48"), HeadlessGame.FrameTime);
        // The card dropped here belongs to the pack before. It must not be sent as a pick, so the
        // number stays at 19 and nothing waits for an answer.
        handler.EndDrag(game.Find<DeckEditDropZone>());
        game.RunFrames(2);
        Assert.True(draft.DraftData.Loaded);
        Assert.Contains("Pick 19 of 48", game.Texts());
    }

    /// <summary>Otherwise keys would take another card than the one that was chosen.</summary>
    [Fact]
    public void LookingAtTheSideboard_LeavesTheOfferAsItIs()
    {
        using var game = new SignedInGame("draft-midway", nameof(VtrScenes.Draft));
        game.WaitForThreads(() => game.Texts().Contains("Pick 17 of 48"), HeadlessGame.FrameTime);
        // The area needs to have come to rest before its place is noted, or its own movement would
        // look like a shift caused by the sideboard.
        game.RunFrames(60);
        var offer = game.Find<DraftCardArea>().Transform;
        var place = offer.Position;
        game.Input.Click(game.Find<Toggle>("beside"));
        game.RunFrames(5);
        Assert.Equal(Sources.Sideboard, DraftModeProvider.Find().DraftData.ActiveSource);
        Assert.Equal(place, offer.Position);
    }

    /// <summary>Gold buys other things, too.</summary>
    [Fact]
    public void Enter_PaysWithTheTicket()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        var (gold, tickets) = (balance(CurrencyTypes.VantrelBux), balance(CurrencyTypes.VantrelForgeTicket));
        game.Input.Click(game.Find<Button>("Forge"));
        game.WaitForThreads(() => game.All<Button>("ByTicket").Count > 0, HeadlessGame.FrameTime);
        game.Settle();
        // Nothing is chosen before Return, so the ticket has to be what is selected when the ways
        // to pay appear.
        game.Input.Press(Key.Return);
        wait(game, VtrScenes.Draft);
        // Both balances are compared at once: with 500 gold and 2 tickets before, only 500 and 1
        // would do. A run paid with gold fails on either number.
        Assert.Equal((gold, tickets - 1), (balance(CurrencyTypes.VantrelBux), balance(CurrencyTypes.VantrelForgeTicket)));

        static int balance(CurrencyTypes currency) => WalletProvider.Find().Get(currency).GetValue();
    }

    [Fact]
    public void WhoeverIsRefusedARun_ReadsWhy_AndCanPayAgain()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        var server = Assert.Single(game.Server.Sessions).Misbehaviour;
        server.Refusal = "The forge is cold.";
        pay();
        game.WaitForThreads(() => game.Texts().Contains("The forge is cold."), HeadlessGame.FrameTime);
        // The refusal holds until Stop, so it has to end before the second try. That try goes the
        // whole way from Landing again, which shows that the refusal has left the player there
        // with everything still usable.
        server.Stop();
        pay();
        wait(game, VtrScenes.Draft);

        void pay()
        {
            game.Settle();
            game.Input.Click(game.Find<Button>("Forge"));
            game.WaitForThreads(() => game.All<Button>("ByGold").Count > 0, HeadlessGame.FrameTime);
            game.Settle();
            game.Input.Click(game.Find<Button>("ByGold"));
        }
    }

    /// <summary>Until there is an answer they can take nothing else.</summary>
    [Theory]
    [InlineData("draft-midway", nameof(VtrScenes.Draft), "Cards")]
    [InlineData("crucible-pack", nameof(VtrScenes.CrucibleDraft), "Take")]
    public void WhoeverHearsNothingOfTheirChoice_ReadsThat_AndCanChooseAgain(string situation, string scene, string name)
    {
        using var game = new SignedInGame(situation, scene);
        var server = Assert.Single(game.Server.Sessions).Misbehaviour;
        game.WaitForThreads(() => game.All<Button>(name).Exists(static button => button.ActiveAndEnabled), HeadlessGame.FrameTime);
        // A deaf server doesn't answer the choice, so this take ends with the message about the
        // time and not with another offer.
        server.Deaf = true;
        take(game, name, () => game.Texts().Contains("The server took too long to answer. Please try again."));
        server.Stop();
        // Each case has its own sign of success: the draft shows the next number, while the
        // crucible's screen says that a selection was made. In the draft it is 18 and not 19, so
        // the unheard choice hasn't counted.
        take(game, name, () => game.Texts().Contains("Pick 18 of 48") || (Finder.TryFind(out CrucibleDraftModeProvider? screen) && screen.SelectionMade));
    }

    [Fact]
    public void WhoeverComesBack_FindsTheOfferInTheSameOrder()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Forge"));
        game.WaitForThreads(() => game.All<Button>("ByGold").Count > 0, HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("ByGold"));
        wait(game, VtrScenes.Draft);

        // A new forge starts at pick 1, so three takes lead to pick 4. The offer noted there is
        // one in the middle of a run, not the first.
        for (var pick = 2; pick < 5; pick++)
        {
            take(game, "Cards", () => game.Texts().Contains($"Pick {pick} of 30"));
        }

        var offer = offered(game);
        game.Input.Press(Key.Escape);
        wait(game, VtrScenes.Landing);
        // The run is paid for already, so the same button now leads straight to the draft without
        // asking for gold or a ticket.
        game.Input.Click(game.Find<Button>("Forge"));
        wait(game, VtrScenes.Draft);
        // Arrays are compared place by place, so the same cards in another order would fail.
        Assert.Equal(offer, offered(game));
    }

    /// <summary>They come back after they have chosen: there is nothing to take until the others have, too.</summary>
    [Fact]
    public void AtATableWithOthers_PlayersSeeHowLongEverybodyWaits()
    {
        using var game = new SignedInGame("draft-midway", nameof(VtrScenes.Draft));
        game.WaitForThreads(() => game.Texts().Contains("Pick 17 of 48"), HeadlessGame.FrameTime);
        var (session, run) = (SessionProvider.Find(), (DraftEvent)GameModeProvider.Find().GetStateForMode(GameModes.Draft)!);
        tell(secondsLeft: 15);
        // Some time passes between the message and the check, so only the tens of seconds are
        // compared: 15 seconds may have shrunk to 10, and 35 to 30. The second call also shows
        // that a later Due replaces the earlier one.
        Assert.Contains(game.Texts(), static text => text.StartsWith("0:1", StringComparison.Ordinal));
        tell(secondsLeft: 35);
        Assert.Contains(game.Texts(), static text => text.StartsWith("0:3", StringComparison.Ordinal));
        Assert.Contains("The others are still choosing", game.Texts());

        void tell(int secondsLeft)
        {
            // Due is reckoned from the server's time, as the player's clock can differ from it. No
            // choices are given, which is how the state looks to someone who has already chosen.
            var offer = new VantrelDraftSelectionInfo { PackSize = 16, TotalPacks = 3, Due = session.ServerTimeNow + TimeSpan.FromSeconds(secondsLeft) };
            var state = new VantrelUserDraftState
            {
                DraftMode = DraftModes.VantrelPvPDraft,
                CurrentSubState = new Picking { RemainingPicks = 30, SelectionInfo = offer },
            };
            session.DispatchOfflineMessage(new DraftStateUpdated { InstanceID = run.DraftId, State = state }, sanitize: false);
            game.RunFrames(60);
        }
    }

    /// <summary>The server hears of that with their next card. If they let the time run out, it gives them one.</summary>
    [Fact]
    public void CardThatWasMoved_StaysWhereItIs_WhenTheNextPackComes()
    {
        using var game = offer();
        var (draft, run) = (DraftModeProvider.Find(), (DraftEvent)GameModeProvider.Find().GetStateForMode(GameModes.Draft)!);
        var (data, state) = (draft.DraftData, (VantrelUserDraftState)run.CurrentState!);
        // The deck is copied into an array before anything is moved, since the message below has
        // to hold the cards as the server still knows them.
        ArchetypeID[] before = [.. data.GetItems(Sources.Deck)];
        var given = data.GetItems(Sources.Collection)[0];
        draft.MoveItem(before[0], Sources.Sideboard, Sources.Deck);
        var next = new VantrelUserDraftState
        {
            DraftMode = state.DraftMode,
            CurrentSubState = state.CurrentSubState,
            ModeInfo = new ModeInfo { Deck = new DraftDeck { Piles = { ["GeneralPile"] = [.. before, given] } } },
        };
        // The server hasn't heard of the move and sends the card in the deck again. With a, b, c
        // before and d given, the message holds a, b, c, d; the player must keep a in the
        // sideboard and b, c, d in the deck.
        SessionProvider.Find().DispatchOfflineMessage(new DraftStateUpdated { InstanceID = run.DraftId, State = next }, sanitize: false);
        Assert.Equal([before[0]], data.GetItems(Sources.Sideboard));
        Assert.Equal([.. before[1..], given], data.GetItems(Sources.Deck));
    }

    /// <summary>Otherwise the key that was to move a card of theirs would take one that they haven't read.</summary>
    [Fact]
    public void WhoeverPutsTheirDeckInOrderByKeys_StaysThere_WhenTheNextPackComes()
    {
        using var game = offer();
        var run = (DraftEvent)GameModeProvider.Find().GetStateForMode(GameModes.Draft)!;
        var state = (VantrelUserDraftState)run.CurrentState!;
        goToPickedCard(game);
        var (card, offered) = (EventSystem.Current!.Selected, DraftModeProvider.Find().DraftData.GetItems(Sources.Collection));
        // Three packs of 16 make the 48 picks of this draft. The state below leaves 31 of them,
        // which is what remains from pick 18 to 48, so it passes for the next pack.
        var pack = new VantrelDraftSelectionInfo { PackSize = 16, TotalPacks = 3, Choices = [offered[0]] };
        var next = new VantrelUserDraftState
        {
            DraftMode = state.DraftMode, CurrentSubState = new Picking { RemainingPicks = 31, SelectionInfo = pack }, ModeInfo = state.ModeInfo,
        };
        SessionProvider.Find().DispatchOfflineMessage(new DraftStateUpdated { InstanceID = run.DraftId, State = next }, sanitize: false);
        game.RunFrames(2);
        // This makes sure that the new pack has reached the screen. Without it, the selection
        // could be unchanged only because nothing had happened.
        Assert.True(game.Find<DraftCardArea>().IsMoving);
        game.RunUntil(() => !game.Find<DraftCardArea>().IsMoving);
        // It has to be the same object, not just another picked card.
        Assert.Same(card, EventSystem.Current.Selected);
    }

    [Fact]
    public void InAForge_PickedCardsCanOnlyBeRead()
    {
        using var game = new SignedInGame("forge-midway", nameof(VtrScenes.Draft));
        game.WaitForThreads(() => game.All<SectionedRow>().Any(), HeadlessGame.FrameTime);
        var cards = game.All<SetTileAddRemoveStateFromGameMode>().Where(static card => card.ActiveAndEnabled);
        Assert.All(cards, static card => Assert.False(card.GetComponent<Button>()!.Interactable));

        // By keys, too.
        game.Settle();
        // No assertion is needed after this: the helper comes to its end only when the keys have
        // reached a picked card. Such a card can't be pressed, but it must still be selectable, or
        // nobody could read it by keys.
        goToPickedCard(game);
    }

    /// <summary>Whoever has won stands behind the line once more.</summary>
    [Theory]
    [InlineData(true, OpponentStatus.Complete, OpponentStatus.Complete, OpponentStatus.Lost)]
    [InlineData(false, OpponentStatus.Complete, OpponentStatus.Unavailable, OpponentStatus.Lost)]
    public void WhoeverHasBeatenAllInTheEnd_HasReasonToBeHappy(bool hasBeatenAll, params OpponentStatus[] line) =>
        Assert.Equal(hasBeatenAll, new Line(line).CompletedAllRounds);

    /// <summary>The rarest come first. Reprinted commons (r) lie apart from each other, and take no place of an uncommon card (u).</summary>
    [Theory]
    [InlineData("ccrcuccRcruc", "Ruurcccrcccc")]
    [InlineData("ccrcuucRcruc", "Ruuucccrcccr")]
    public void CardsOfAPack_LieInTheirOrder(string pack, string shown)
    {
        // Remembers the letter of each card, so that the sorted cards can be turned back into a
        // string and compared with the expected one.
        var letters = new Dictionary<ArchetypeComponent, char>();

        foreach (var letter in pack)
        {
            var attributes = new MutableAttributes();
            attributes.SetAttribute(VantrelAttributes.CardType, CardTypes.Unit);
            // Commons and reprinted commons get the same rarity here. Only the reprint sets in the
            // next step tell c and r apart.
            attributes.SetAttribute(VantrelAttributes.Rarity, letter == 'R' ? Rarities.Rare : letter == 'u' ? Rarities.Uncommon : Rarities.Common);
            attributes.SetAttribute(VantrelAttributes.ReprintSets, letter == 'r' ? [1] : []);
            letters[new ArchetypeComponent(new ArchetypeID(Guid.NewGuid()), attributes)] = letter;
        }

        // In the first pack R and two u fill three places, and the reprints come fourth and
        // eighth. In the second a third u holds the fourth place, so they move on to the eighth
        // and twelfth.
        Assert.Equal(shown, string.Concat(DraftCardArea.Order(letters.Keys).Select(card => letters[card])));
    }

    [Fact]
    public void LastWinOfADraft_BringsAPackAndACard()
    {
        using var game = new SignedInGame("draft-six-wins", nameof(VtrScenes.Events));
        // The first number counts the prizes already won, the second those that the next win would
        // bring. The last win moves both over, from (0, 2) to (2, 0), and nothing is left to win.
        Assert.Equal((0, 2), prizes());
        var player = new RestlessPlayer(game, seed: 1);

        while (player.Matches == 0 || VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Events)
        {
            player.RunFrame();
        }

        game.Settle();
        Assert.Equal((2, 0), prizes());

        (int Now, int Next) prizes() => (count("Besides/Others"), count("More/Others"));
        // The slash after the row's name keeps rows out whose names merely begin the same way.
        // Prizes that aren't shown don't count.
        int count(string row) => game.All<TournamentPrizeTooltipSource>()
            .Count(prize => prize.ActiveAndEnabled && prize.Object.Path.Contains($"{row}/", StringComparison.Ordinal));
    }

    /// <summary>They would pick anew from the same cards, and get the first one.</summary>
    [Fact]
    public void WhoeverLeavesBeforeTheServerHasAnsweredTheirPick_AndComesBack_WaitsForTheNextCards()
    {
        using var game = new SignedInGame("forge-midway", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Forge"));
        wait(game, VtrScenes.Draft);
        game.Settle();
        var line = Assert.Single(game.Server.Sessions);
        ArchetypeID[] offer = [.. DraftModeProvider.Find().DraftData.GetItems(Sources.Collection)];
        // The silence has to begin before the pick, so that its answer can't arrive before the
        // player has left.
        line.Misbehaviour.Silent = true;
        DraftModeProvider.Find().SelectItem(offer[0], Sources.Deck);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Landing));
        wait(game, VtrScenes.Landing);
        game.Settle();
        game.Input.Click(game.Find<Button>("Forge"));
        wait(game, VtrScenes.Draft);
        game.RunFrames(3);
        // On return the draft must not show the old offer as if it could still be chosen from: it
        // stays unloaded until the server has spoken.
        Assert.False(DraftModeProvider.Find().DraftData.Loaded);

        line.Misbehaviour.Silent = false;
        // The silence is over before the line is cut, so that the server can answer once the game
        // is connected again. The offer that comes then must be another one, which shows that the
        // pick was counted.
        line.Cut();
        game.WaitForThreads(static () => DraftModeProvider.Find().DraftData.Loaded);
        Assert.NotEqual(offer, DraftModeProvider.Find().DraftData.GetItems(Sources.Collection));
    }

    /// <summary>Nobody waits for a pack that will never come.</summary>
    [Fact]
    public void RunThatEndsElsewhere_LeadsHome()
    {
        using var game = new SignedInGame("forge-midway", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Forge"));
        wait(game, VtrScenes.Draft);
        game.Settle();
        var run = (DraftEvent)GameModeProvider.Find().GetStateForMode(GameModes.Forge)!;
        // The run is given up past the screen, as another device would do it. No click follows, so
        // Landing is reached only if the draft screen leaves by itself.
        SessionProvider.Find().Write(new ResignDraft(run.DraftId!));
        wait(game, VtrScenes.Landing);
    }

    /// <summary>Whatever the line does, each pick counts once.</summary>
    [Fact]
    public void LineThatBreaks_CostsNothing()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        game.Input.Click(game.Find<Button>("Forge"));
        game.WaitForThreads(() => game.All<Button>("ByGold").Count > 0, HeadlessGame.FrameTime);
        game.Settle();
        var gold = WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue();
        var line = Assert.Single(game.Server.Sessions);
        game.Input.Click(game.Find<Button>("ByGold"));
        // The cut follows the click at once, when the game can't know yet whether its payment has
        // arrived.
        line.Cut();
        wait(game, VtrScenes.Draft);

        for (var pick = 2; pick < 5; pick++)
        {
            game.WaitForThreads(() => game.All<Button>("Cards").Exists(static button => button.ActiveAndEnabled), HeadlessGame.FrameTime);
            game.Settle();
            read(game);
            game.Input.Click(game.All<Button>("Cards").First(static button => button.ActiveAndEnabled));
            // The helper take isn't used in this loop, since the cut has to fall between the click
            // and the wait for the next number. A pick that was lost would never bring that
            // number.
            line.Cut();
            game.WaitForThreads(() => game.Texts().Contains($"Pick {pick} of 30"), HeadlessGame.FrameTime);
        }

        // One entry costs 300. Had the broken line made the game pay twice, the difference would
        // be 600.
        Assert.Equal(300, gold - WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
    }

    [Fact]
    public void ChestOfARun_IsGivenOnce_AlsoIfTheLineBreaks()
    {
        using var game = new SignedInGame("forge-claim", nameof(VtrScenes.Events));
        var (player, shown) = (new RestlessPlayer(game, seed: 1), new HashSet<IHasRewards>());
        game.Input.Press(Key.Return);
        // The line breaks right after the key that opens the chest, before the answer can be
        // relied on.
        Assert.Single(game.Server.Sessions).Cut();

        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Landing)
        {
            player.RunFrame();

            // The rewards are there only for part of the way, so every frame is searched for them.
            // The set keeps an offer that stays for many frames as one, while a second chest would
            // become a second entry.
            if (ContextObjectUtil.GetContextObject(PresentRewardsToPlayer.ContextName)?.TryGetOne<RewardsContainerContext>()?.iCanHasRewards is { } offer)
            {
                shown.Add(offer);
            }
        }

        Assert.IsType<VantrelDraftEnded>(Assert.Single(shown));
        // Nothing may wait to be claimed again, and the run must be back at its beginning, so that
        // the chest can't be opened a second time.
        Assert.Empty(AvailableRewards.Get());
        Assert.Equal(EventState.EventStatus.Initial, GameModeProvider.Find().GetStateForMode(GameModes.Forge)!.State);
    }

    /// <summary>The cards from which the player can choose, as they stand beside each other.</summary>
    private static ArchetypeID[] offered(SignedInGame game) =>
        [.. game.All<Button>("Cards").Where(static button => button.ActiveAndEnabled)
            .Select(static button => button.GetComponentOrThrow<CardControl>().Stack!.ActiveArchetypeID)];

    /// <summary>
    /// Only the general pile is counted. The run needs to have a deck with that pile, or this
    /// throws.
    /// </summary>
    private static int sizeOf(EventState run) => run.AvatarData.PlayerDeck!.ToSerializableDeck().Piles["GeneralPile"].Length;

    private static void wait(SignedInGame game, VtrScenes scene)
    {
        // The scene counts as reached in the frame in which it changes. Settling afterwards lets
        // its controls come to rest, so that callers can click at once.
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime);
        game.Settle();
    }

    /// <summary>Presses one of what is offered, and waits for what follows.</summary>
    private static SignedInGame offer()
    {
        // Hands over a game at pick 17 whose cards have just stopped moving. A click may still
        // come too early then, so callers that need one to count call read first. The caller has
        // to dispose of the game.
        var game = new SignedInGame("draft-midway", nameof(VtrScenes.Draft));
        game.WaitForThreads(() => game.Texts().Contains("Pick 17 of 48"), HeadlessGame.FrameTime);
        game.RunUntil(() => !game.Find<DraftCardArea>().IsMoving);
        return game;
    }

    /// <summary>
    /// The number is fixed, so this fits only after a single pick from the offer at 17. Whoever
    /// picks again has to wait for 19 on their own. The cards may still move when it returns.
    /// </summary>
    private static void waitForNext(SignedInGame game) => game.WaitForThreads(() => game.Texts().Contains("Pick 18 of 48"), HeadlessGame.FrameTime);

    private static void goToPickedCard(SignedInGame game) => game.RunUntil(
        () =>
        {
            // The condition presses the key itself, once for each time it is asked, and so walks
            // to the right until the selection lies on a card with the picked cards' component.
            game.Input.Press(Key.RightArrow);
            return EventSystem.Current!.Selected!.GetComponent<SetTileAddRemoveStateFromGameMode>().Exists();
        },
        "a picked card");

    /// <summary>The offered card in the upper left corner; null between two offers.</summary>
    private static CardControl? first(SignedInGame game) => game.Find<DraftCardArea>().Object.GetComponentInChildren<CardControl>();

    /// <summary>Nobody takes what they haven't read.</summary>
    private static void read(SignedInGame game)
    {
        // On a screen without such an area the list is empty and TrueForAll is true at once, so
        // this serves the crucible, too. The 20 frames after that are the time in which a click
        // would not count yet.
        game.RunUntil(() => game.All<DraftCardArea>().TrueForAll(static area => !area.IsMoving));
        game.RunFrames(20);
    }

    /// <summary>
    /// What is waited for must not be true before the click, or this would return before the choice
    /// has had its effect. The first active button of that name is clicked; if there is none, it
    /// throws.
    /// </summary>
    private static void take(SignedInGame game, string name, Func<bool> isDone)
    {
        read(game);
        game.Input.Click(game.All<Button>(name).First(static button => button.ActiveAndEnabled));
        game.WaitForThreads(isDone, HeadlessGame.FrameTime);
        game.Settle();
    }

    /// <summary>
    /// A line of opponents made from nothing but their statuses, so that CompletedAllRounds can be
    /// asked without a run. A last opponent who is Lost doesn't speak against having beaten all,
    /// but an Unavailable one does.
    /// </summary>
    private sealed class Line(OpponentStatus[] opponents) : StatusData
    {
        /// <summary>
        /// The place in the array becomes both the key and the opponent's own index, counted from
        /// 0: three statuses give the keys 0, 1 and 2.
        /// </summary>
        public override IReadOnlyDictionary<int, OpponentDisplayData> OpponentStatuses { get; } = opponents.Index().ToDictionary(
            static one => one.Index, static one => new OpponentDisplayData(one.Item, Name: null, Image: null, one.Index, LossCount: 0));
    }
}
