/*
 * Plays tournaments through the client's own screens, from entering, picking and building a deck
 * to matches, prizes and giving up. A test starts its own SignedInGame, drives it by input,
 * commands or messages dispatched as if the server had sent them, and waits until a scene or a
 * text appears; often that wait is itself the check. The providers are looked up by static Find
 * calls, so the game has to be created before them. The class has no fields, and the helpers at
 * its end bring a game to a common starting point, such as a prompt, a finished draft or the deck
 * builder.
 */
using System.Collections.Concurrent;
using vantrel.cards;
using vantrel.context;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.navigation;
using vantrel.packOpening;
using vantrel.prompts.behaviours;
using vantrel.rewards;
using vantrel.runs.draft;
using vantrel.runs.picks;
using vantrel.social.chat;
using vantrel.store.wallet;
using vantrel.tournaments;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
using vantrel.tournaments.dialog;
using vantrel.tournaments.entry;
using vantrel.tournaments.heroes;
using vantrel.tournaments.limited;
using vantrel.tournaments.list;
using vantrel.tournaments.live;
using vantrel.tournaments.messages;
using vantrel.tournaments.older;
using vantrel.tournaments.prizes;
using vantrel.tournaments.records;
using vantrel.tournaments.run;
using vantrel.tournaments.standings;
using vantrel.tournaments.views;
using vrk.core.account;
using vrk.core.data;
using vrk.core.decks;
using vrk.core.draft;
using vrk.core.ids;
using vrk.core.match;
using vrk.engine.drawing;
using vrk.engine.ui;
using static vantrel.decks.model.ArchetypeSourceData;

namespace vantrel.tests.tournaments;

public sealed class TournamentRunTests
{
    /// <summary>Whatever the line does meanwhile.</summary>
    [Fact]
    public void WithTheSeventhWin_TheRunEnds_AndItsPrizesAreGiven()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        // The Cut of the one session is handed over as Arrived, so that the connection breaks in
        // the course of play and not at a moment that the test has chosen.
        var player = new RestlessPlayer(game, seed: 1) { Arrived = Assert.Single(game.Server.Sessions).Cut };
        game.Input.Click(game.Find<Button>("goOn"));
        runTo(VtrScenes.Tournaments);
        // This text on the run's page is where the counting starts: from five wins, two more make
        // the seventh.
        game.WaitForThreads(() => game.Texts().Contains("5 wins, 2 losses"), HeadlessGame.FrameTime);
        runTo(VtrScenes.TournamentSelect);
        // 5 + 2 = 7, so the run has to be over after exactly two matches. More would mean that it
        // went on after its last win, fewer that it ended too early.
        Assert.Equal(2, player.Matches);
        // The player is back at the list by now. A reward that is still available here would have
        // been left over on the way.
        Assert.Empty(AvailableRewards.Get());
        Assert.True(WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue() > 1000);

        // The scene is compared before a frame is run, so a scene that is already reached costs no
        // frame. The player acts by itself in RunFrame, and the test adds no input of its own.
        void runTo(VtrScenes scene)
        {
            while (VtrScenesUtil.GetCurrentVtrScene() != scene)
            {
                player.RunFrame();
            }
        }
    }

    [Fact]
    public void PrizesThatAreRefused_AreSaidToWait_AndCanBeTakenLater()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        var (tournaments, server) = (TournamentsV2Provider.Find(), Assert.Single(game.Server.Sessions).Misbehaviour);
        // With requireActive, GetEntryID gives null for a tournament without an active run of the
        // player. The first ID that isn't null is therefore the run that the situation starts
        // with.
        var run = tournaments.ActiveTournaments.Select(one => tournaments.GetEntryID(one.TournamentID!, requireActive: true)).First(
            static one => one is not null)!;
        // Giving up ends the run without a match being played, and what it has won becomes
        // unclaimed. The wait below is needed because the server's answer comes later, and there
        // is nothing to take before.
        SessionProvider.Find().Write(new TournamentV2Resign(run.TournamentID!, run.PlayerID!));
        game.WaitForThreads(() => tournaments.HasUnclaimedRoundRewards(run.TournamentID), HeadlessGame.FrameTime);

        // Set after the run has been given up, so that the refusal meets the claim and not the
        // resignation.
        server.Refusal = "closed";
        take();
        game.WaitForThreads(
            () => game.Texts("Prompts").Contains("You could not take your prizes. They are kept for you: please try again."), HeadlessGame.FrameTime);
        // Ends the refusals before the prompt is confirmed. The second try below is expected to
        // succeed.
        server.Stop();
        game.Settle();
        game.Input.Press(Key.Return);
        // A refused claim may not use the prizes up: the client has to count them as unclaimed
        // again before the second try.
        game.WaitForThreads(() => tournaments.HasUnclaimedRoundRewards(run.TournamentID), HeadlessGame.FrameTime);
        take();
        game.WaitForThreads(() => game.Texts().Contains("Your run’s prizes"), HeadlessGame.FrameTime);

        // Runs the command for selecting the tournament, with preview data composed anew on each
        // call, so that the second try starts from what the client knows after the refusal.
        void take()
        {
            game.Settle();
            CommandUtil.Execute(TournamentCommands.SelectTournamentCommand(TournamentCommands.CreateTournamentPreviewDataComposition(run.TournamentID!)!));
        }
    }

    /// <summary>The server has given them by then. Whoever has only lost the line for a moment sees them at once.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void PrizesAreShownOnce_WhateverTheLineDoes(bool endsSession)
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        var (tournaments, line) = (TournamentsV2Provider.Find(), Assert.Single(game.Server.Sessions));
        var run = tournaments.ActiveTournaments.Select(one => tournaments.GetEntryID(one.TournamentID!, requireActive: true)).First(
            static one => one is not null)!;
        SessionProvider.Find().Write(new TournamentV2Resign(run.TournamentID!, run.PlayerID!));
        game.WaitForThreads(() => tournaments.HasUnclaimedRoundRewards(run.TournamentID), HeadlessGame.FrameTime);
        game.Settle();
        // Armed once the prizes are known to be unclaimed and right before the claim, so that the
        // line goes down around it. The case decides how: a clean end is followed by a prompt that
        // has to be confirmed, while otherwise the prizes are expected without any input.
        line.Misbehaviour.EndAfter(0, cleanly: endsSession);
        CommandUtil.Execute(TournamentCommands.SelectTournamentCommand(TournamentCommands.CreateTournamentPreviewDataComposition(run.TournamentID!)!));

        if (endsSession)
        {
            game.WaitForThreads(() => game.Texts("Prompts").Contains("The connection to the server was lost."), elapsed: 0.01);
            game.RunFrames(15);
            // Assert.Single also shows that the prompt offers one button and no choice.
            game.Input.Click(Assert.Single(game.All<PromptButtonRenderer>()).GetComponent<Button>()!);
        }

        // Both cases meet here: whether the session ended or the line was cut, the same page of
        // prizes has to appear.
        game.WaitForThreads(() => game.Texts().Contains("Your run’s prizes"), elapsed: 0.01);
        var player = new RestlessPlayer(game, seed: 1);

        // Clicks through the rewards until the scene is left. If the claim had been answered
        // twice, rewards would still be available afterwards, and the last check would fail.
        while (VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Rewards)
        {
            player.RunFrame();
        }

        game.Settle();
        Assert.Empty(AvailableRewards.Get());
    }

    /// <summary>The server refuses in the same words in which it tells of others.</summary>
    [Fact]
    public void PrizesAreTaken_AlsoIfAnotherTournamentBeginsMeanwhile()
    {
        using var game = new SignedInGame("weekend-league");
        var (tournaments, session) = (TournamentsV2Provider.Find(), SessionProvider.Find());
        var run = tournaments.ActiveTournaments.Select(one => tournaments.GetEntryID(one.TournamentID!, requireActive: true)).First(
            static one => one is not null)!;
        session.Write(new TournamentV2Resign(run.TournamentID!, run.PlayerID!));
        game.WaitForThreads(() => tournaments.HasUnclaimedRoundRewards(run.TournamentID), HeadlessGame.FrameTime);
        var claim = new ClaimV2TournamentRoundRewards(run.TournamentID!);
        // The order matters: the claim is under way when the next message arrives, which names a
        // tournament that has nothing to do with it. If the claim took that message for its own
        // refusal, it would complete without rewards.
        CommandUtil.Execute(claim);
        session.DispatchOfflineMessage(new InvalidateTournamentV2Status { TournamentIDs = [new(Guid.NewGuid())] }, sanitize: false);
        game.WaitForThreads(() => claim.Completed, HeadlessGame.FrameTime);
        // Completed alone would also be true of a claim that was refused, so the rewards
        // themselves are checked.
        Assert.NotEmpty(claim.Rewards);
    }

    /// <param name="toEnter">The name of the tournament, if the situation is in none.</param>
    [Theory]
    [InlineData("sealed-skies", null)]
    [InlineData("returning-player", "old-road-sealed")]
    public void SealedPacks_AreChosenAndOpened_AndADeckIsBuiltOfThem(string situation, string? toEnter)
    {
        using var game = new SignedInGame(situation, nameof(VtrScenes.TournamentSelect));

        // There are two ways to the same packs. In "sealed-skies" the player already has a run and
        // goes on with it; in "returning-player" they have to enter first. From the deck selection
        // on, both cases take the same path.
        if (toEnter is null)
        {
            game.Input.Click(game.Find<Button>("goOn"));
        }
        else
        {
            enter(game, toEnter, "Old Road Sealed");
        }

        comeTo(VtrScenes.GameDeckSelect);
        game.WaitForThreads(() => game.Texts().Contains("Take these packs"), HeadlessGame.FrameTime);
        Assert.Contains("Open your packs, then build a deck", game.Texts());
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.PackOpening);
        var packs = Finder.FindOrThrow<OpenPacksController>();
        // Six packs, and no button for buying more, as these belong to the run.
        Assert.Equal((6, false), (packs.Model.OwnedPackCount, packs.Model.ShowsBuyButton));
        // Raises the event for being done directly, without opening the packs one by one. What
        // follows depends on the event alone.
        packs.Event_Done();
        comeTo(VtrScenes.DeckBuilder);
        var model = Finder.FindOrThrow<DeckEditScene>().Model;

        Assert.True(OpenDeck.Find()!.UnsavedChanges, "Nobody leaves a deck that can't be played unasked.");
        // Stacks of 20 or more are left out, and the rest are laid out copy by copy: a card with a
        // count of 3 comes three times. Thirty of these are taken, and the mana wizard then has to
        // complete them to a deck that the server finds valid.
        var cards = model.RemainingStacks.Counts.Where(static card => card.Value < 20)
            .SelectMany(static card => Enumerable.Repeat(card.Key, card.Value))
            .Take(30)
            .ToArray();
        // Checks every move, since a card that was refused would leave the deck short, and the
        // save below would fail for a reason that is hard to see.
        Assert.All(cards, card => Assert.True(model.MoveToDeck(card)));
        model.RunManaWizard();
        var save = new TournamentDeckSaveToServer(
            ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!.EntryID!, model.AsSerializableDeck());
        CommandUtil.Execute(save);
        game.WaitForThreads(() => save.Completed, HeadlessGame.FrameTime);
        // Success isn't enough here. The list pattern also demands exactly one validation, and
        // that it is valid.
        Assert.True(save is { Success: true, Validation: [{ Valid: true }] });

        // Some servers only tell of the run and its deck.
        var (run, built) = (ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!.EntryID!, save.SavedDeck!);
        // Saves the built deck once more. This time the test itself plays the answers, first an
        // incomplete one and then the full one.
        save = new TournamentDeckSaveToServer(run, built);
        CommandUtil.Execute(save);
        // This deck has the right ID but nothing else in it. It may not be taken for the saved
        // one, so SavedDeck stays null until the complete deck is told.
        tell(new SerializableDeck { DeckID = built.DeckID });
        Assert.Null(save.SavedDeck);
        tell(built);
        Assert.Same(built, save.SavedDeck);

        void tell(SerializableDeck deck) => SessionProvider.Find().DispatchOfflineMessage(
            new TournamentV2PlayerUpdated { Player = new TournamentV2Player { PlayerID = run, Decks = [deck] } }, sanitize: false);

        // Settles after the scene has been reached, so that callers can press a key or look up
        // objects right away.
        void comeTo(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime);
            game.Settle();
        }
    }

    /// <summary>Otherwise the button does nothing any more.</summary>
    [Fact]
    public void WhoeverChoosesTheirPacksAfterTheEnd_IsLedBack()
    {
        // With a StoppedClock on the server the tournament can't end by itself during the steps
        // before; its time goes on when the test calls Pass.
        using var game = new SignedInGame("sealed-skies", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(
            () => VtrScenesUtil.IsStayingAt(VtrScenes.GameDeckSelect) && game.Texts().Contains("Take these packs"), HeadlessGame.FrameTime);
        game.Settle();
        // The days go by while the question is already on the screen. Passed any earlier, the
        // player wouldn't get this far.
        game.Pass(TimeSpan.FromDays(9));
        game.Input.Press(Key.Return);
        // The wait is the check: a press without effect would leave the player at the deck
        // selection, and the wait would not be fulfilled.
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.TournamentSelect), HeadlessGame.FrameTime);
    }

    /// <summary>They have seen none of them, and would build a deck without.</summary>
    [Fact]
    public void PacksThatComeWhileThePlayerBuildsTheirDeck_AreOpenedAfterwards()
    {
        using var game = new SignedInGame("harvest-league", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Input.Click(game.Find<Button>("goOn"));
        comeTo(VtrScenes.PackOpening);
        Finder.FindOrThrow<OpenPacksController>().Event_Done();
        comeTo(VtrScenes.DeckBuilder);
        // The run is read from the context while the player is still at the deck, as it is needed
        // to ask for the rewards of the next interval.
        var (tournaments, run) = (
            TournamentsV2Provider.Find(), ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!.EntryID!);
        // After two days the league has given new packs. The client has to know of them before it
        // is sent to the next scene, hence the wait for a count above zero.
        game.Pass(TimeSpan.FromDays(2));
        game.WaitForThreads(() => tournaments.GetUnclaimedLeagueIntervalRewards(run).Count > 0, HeadlessGame.FrameTime);
        // Asks for the run's page, but has to end up at the packs, because unopened ones come
        // first.
        CommandUtil.Execute(new SceneTransition(VtrScenes.Tournaments));
        comeTo(VtrScenes.PackOpening);

        void comeTo(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene), HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
        }
    }

    [Fact]
    public void WhoeverSavesADeckAfterTheEnd_ReadsThatItIsOver()
    {
        using var game = new SignedInGame("harvest-league", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.PackOpening), HeadlessGame.FrameTime);
        game.Settle();
        Finder.FindOrThrow<OpenPacksController>().Event_Done();
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilder), HeadlessGame.FrameTime);
        game.Settle();
        // Taken before the nine days pass, because it is needed afterwards to find out when the
        // client has forgotten the tournament.
        var run = ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!.EntryID!;
        game.Pass(TimeSpan.FromDays(9));
        // Waits until the client itself no longer finds a tournament for the run. The deck builder
        // is still open then, so the save below starts from a run that is gone.
        game.WaitForThreads(() => VantrelTournamentUtil.TournamentIDForEntry(run) is null, HeadlessGame.FrameTime);
        // The player's deck is left as it came. What counts is that saving ends with words about
        // the tournament and not in silence.
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Save as it is"));
        game.WaitForThreads(() => game.Texts().Contains("This tournament is over."), HeadlessGame.FrameTime);
    }

    /// <summary>Others play while the player looks at the standings.</summary>
    [Fact]
    public void ThePlayersPlace_FollowsTheStandings()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments && game.All<StandingRow>().Any(), HeadlessGame.FrameTime);
        // Several of these may exist, so the first active one is taken. Its model holds the same
        // rank data that the test overwrites below.
        var place = game.All<UpdateTournamentRankPeriodically>().First(static one => one.ActiveAndEnabled).Model!.GetOne<TournamentRankData>();
        // An emptied rank that fills again shows that it is asked for without any input.
        place.PlayerRank = "";
        game.WaitForThreads(() => place.PlayerRank.Length > 0, HeadlessGame.FrameTime);

        // It isn't asked for again so soon, so that the others' standings can only follow this one.
        var rows = game.All<StandingRow>();
        // Any rank that differs from the last one will do. The list has to be built anew because
        // of it, which is seen by its first row being another object than before; comparing the
        // words in the rows would not show that.
        place.PlayerRank = "99";
        game.WaitForThreads(() => game.All<StandingRow>() is [var first, ..] && first != rows[0], HeadlessGame.FrameTime);
    }

    /// <summary>They can also play a friend while they are there.</summary>
    [Fact]
    public void PlayersWaitWhereTheTournamentIsHeld_IfTheMatchIsPlayedForIt()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        game.Settle();
        CommandUtil.Execute(new SceneTransition(VtrScenes.MatchQueue));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.MatchQueue, HeadlessGame.FrameTime);
        // The same scene is asked twice, first for a match with a friend and then for one of the
        // tournament. The arena may show in the second case alone, although the player comes from
        // the tournament's page in both.
        Assert.Equal((false, true), (shows(GameModes.Challenge), shows(GameModes.Event)));

        // Sets the mode on the open scene and gives it two frames to take effect. Inactive art
        // doesn't count, because the object may still exist while it is hidden.
        bool shows(GameModes mode)
        {
            game.Find<MatchQueueScene>().GameMode = mode;
            game.RunFrames(2);
            return game.All<Art>().Any(static art => art is { ActiveAndEnabled: true, Of: "place/time-fire/weekend/arena" });
        }
    }

    /// <summary>Also before players pay for them.</summary>
    [Theory]
    [InlineData("weekend-league", "rules")]
    [InlineData("returning-player", "all")]
    public void PrizesByRank_ShowOnceThePageHasTurned(string situation, string button)
    {
        using var game = new SignedInGame(situation, nameof(VtrScenes.TournamentSelect));
        var id = TournamentsV2Provider.Find().ActiveTournaments.First(static one => one.Name == "weekend-league").TournamentID!;
        CommandUtil.Execute(TournamentCommands.SelectTournamentCommand(TournamentCommands.CreateTournamentPreviewDataComposition(id)!));
        // The button depends on the situation: "rules" for the player who has a run and "all" for
        // the one who hasn't entered. Its presence also shows that the right page has opened.
        game.WaitForThreads(() => game.All<Button>(button).Exists(static one => one.ActiveAndEnabled), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>(button));
        game.Input.Click(game.Find<Toggle>("byRank"));
        var page = game.Find<ToggleTournamentPrizeDisplay>().GetComponent<Group>()!;
        // Waits for the opacity as well as for the text, as the text could already be there while
        // the page is still turning.
        game.WaitForThreads(() => page.Opacity == 1 && game.Texts("Prompts").Contains("1 – 10"), HeadlessGame.FrameTime);
    }

    /// <summary>At whatever moment of its turning. Otherwise each name would show the other page from then on, or none.</summary>
    [Theory]
    [InlineData("toStandings", "toPrizes")]
    [InlineData("byRank", "byWins")]
    public void WhoeverChangesTheirMind_SeesThePageThatIsChosen(string first, string then)
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        game.Input.Click(game.Find<Button>("rules"));
        var list = game.Find<InstantiateTournamentPrizeList>();

        // Changes the page back after 1, 2, and so on up to 23 frames, to meet the turning at many
        // stages. The 60 frames afterwards let it come to rest, so that one pass doesn't disturb
        // the next.
        for (var frames = 1; frames < 24; frames++)
        {
            game.Find<Toggle>(first).IsOn = true;
            game.RunFrames(frames);
            game.Find<Toggle>(then).IsOn = true;
            game.RunFrames(60);
            // Both cases end on the prizes by wins: "toPrizes" leads back from the standings and
            // "byWins" from the prizes by rank.
            Assert.Equal((PrizeType.Run, true), (list.CurrentPrizeType, list.ActiveAndEnabled));
            // A group whose path is the beginning of the list's path is the list's own or lies
            // around it. All of them have to be fully opaque, since a single faded one would hide
            // a list that is otherwise active.
            Assert.All(
                game.All<Group>().Where(group => list.Path.StartsWith(group.Path, StringComparison.Ordinal)), static group => Assert.Equal(1, group.Opacity));
        }
    }

    /// <summary>Otherwise players press one and enter another.</summary>
    [Fact]
    public void Tournaments_StayWhereThePlayerSeesThem()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        // The third button is used below, so the list has to be filled first.
        game.WaitForThreads(() => game.All<TournamentSelectButton>().Count > 3, HeadlessGame.FrameTime);
        // Keeps the order and the first button from before the change. The button serves as a
        // mark: once it no longer exists, the list has been built anew.
        var (before, former) = (order(), game.All<TournamentSelectButton>()[0]);
        Assert.Equal("weekend-league", before[0]);
        game.Input.GoTo(game.All<TournamentSelectButton>()[2].Object.GetComponentInChildren<Button>()!);
        Assert.Equal(before[2], selected());

        // Now another one matters more.
        var run = TournamentsV2Provider.Find().GetCurrentEntry(former.Data!.GetOne<IDComponent<TournamentID>>().ID)!;
        // The run of the first tournament ends, which would give it a lower place if the list were
        // sorted again.
        run.Active = false;
        SessionProvider.Find().DispatchOfflineMessage(new TournamentV2PlayerUpdated { Player = run }, sanitize: false);
        // Without this wait the old buttons would be compared with themselves, and the test would
        // pass before anything had happened.
        game.WaitForThreads(() => !former.Exists(), HeadlessGame.FrameTime);
        game.RunFrame();
        Assert.Equal(before, order());
        // The selection has to move over to the new button for the same tournament. If it were
        // lost, selected() would throw.
        Assert.Equal(before[2], selected());

        string[] order() => [.. game.All<TournamentSelectButton>().Select(nameOf)];

        string selected() => nameOf(EventSystem.Current!.Selected!.GetComponentInParents<TournamentSelectButton>()!);

        static string nameOf(TournamentSelectButton button) =>
            VantrelTournamentUtil.GetInternalTournamentName(button.Data!.GetOne<IDComponent<TournamentID>>().ID);
    }

    [Fact]
    public void WhoeverThinksBetterOfEntering_ComesBackToTheSamePage()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.TournamentSelect));
        game.WaitForThreads(() => page() == 0, HeadlessGame.FrameTime);
        // The pages count from 0, so this shows the second one, page 1.
        game.Find<InstantiateTournamentItems>().Event_IncrementDisplay();
        game.Settle();
        // Choosing the last tournament of the page without entering it is what the player thinks
        // better of. Coming back has to show page 1 again.
        game.All<TournamentSelectButton>()[^1].Event_SelectTournament();
        comeBack();
        Assert.Equal(1, page());

        // Whoever has entered comes back to what matters most.
        CreateTournamentContext.Begin(new TournamentID(Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()), roundID: null);
        comeBack();
        Assert.Equal(0, page());

        // Goes by way of another scene, so that the list is left and built anew. Waiting for
        // page() to give a number also covers the time until the buttons are there.
        void comeBack()
        {
            CommandUtil.Execute(new SceneTransition(VtrScenes.CardSelect));
            game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.CardSelect, HeadlessGame.FrameTime);
            game.Settle();
            CommandUtil.Execute(new SceneTransition(VtrScenes.TournamentSelect));
            game.WaitForThreads(() => page() is not null, HeadlessGame.FrameTime);
            game.Settle();
        }

        // Null means that the scene or its buttons aren't there yet. Asking for the buttons first
        // keeps Find from being called too early.
        int? page() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.TournamentSelect && game.All<TournamentSelectButton>().Any()
            ? game.Find<InstantiateTournamentItems>().CurrentPage
            : null;
    }

    /// <summary>The answer takes as long as the line is broken.</summary>
    [Fact]
    public void WhoeverLeavesBeforeTheServerAnswers_LeavesNobodyListening()
    {
        using var game = new SignedInGame("ferry-rounds", nameof(VtrScenes.Landing));
        // Set before the list is opened for the first time, so that its question to the server is
        // still unanswered when the player leaves.
        game.Server.Sessions[0].Misbehaviour.Silent = true;
        go(VtrScenes.TournamentSelect);
        go(VtrScenes.CardSelect);
        // Collects after the scene has been left and before it is visited again. The test then
        // looks in the log for a listener of the first visit that "was not removed".
        GC.Collect();
        go(VtrScenes.TournamentSelect);
        Assert.DoesNotContain(game.Log, static line => line.Contains("was not removed", StringComparison.Ordinal));

        void go(VtrScenes scene)
        {
            CommandUtil.Execute(new SceneTransition(scene));
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene), HeadlessGame.FrameTime);
            game.RunFrames(5);
        }
    }

    /// <summary>It begins a few minutes later.</summary>
    [Fact]
    public void WhoeverIsOut_CanEnterTheNextCup()
    {
        using var game = new SignedInGame("lantern-cup", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        var context = ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!;
        var run = TournamentsV2Provider.Find().GetEntry(context.EntryID)!;
        // The message ends the run on the client alone, as if the player had lost, while the cup
        // itself is still there.
        run.Active = false;
        SessionProvider.Find().DispatchOfflineMessage(new TournamentV2PlayerUpdated { Player = run }, sanitize: false);
        game.WaitForThreads(() => game.Texts().Any(static text => text.StartsWith("The next cup begins", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        // Opens the prompt for the next cup. The title in it is enough for the test; nobody enters
        // or pays here.
        game.Input.Click(game.Find<Button>("enter"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Lantern Cup"), HeadlessGame.FrameTime);
    }

    /// <summary>In a bracket the same result is the end. What was won before the live round doesn't count there.</summary>
    [Theory]
    [InlineData("ferry-rounds", 2, "Won 2, lost 1")]
    [InlineData("lantern-cup", 2, "You are out")]
    [InlineData("crown-of-lanterns", 2, "You are out")]
    [InlineData("crown-of-lanterns", 3, "You have won it all!")]
    public void WhereEverybodyPlaysToTheEnd_NobodyIsOut(string situation, int wins, string words)
    {
        using var game = new SignedInGame(situation, nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });

        // This situation greets the player with a prompt of its own, which has to be confirmed
        // before the button behind it can be clicked.
        if (situation == "crown-of-lanterns")
        {
            readThatTheyAreAmongTheBest(game);
        }

        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        var run = TournamentsV2Provider.Find().GetEntry(
            ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!.EntryID)!;
        // The added matches get the start of the round on display as their StartTime, so that they
        // belong to the live round and not to what was won before it.
        var start = VantrelTournamentTimeUtil.GetRoundToDisplay(VantrelTournamentUtil.FindDefinition(run.TournamentID!))!.Start;
        var (own, other) = (AccountProvider.Find().Account.AccountID, new AccountID(Guid.NewGuid()));
        run.Active = false;
        // Adds three matches, of which the first ones are won. With wins = 2, the matches 0 and 1
        // go to the player and match 2 to the other, which makes 2 to 1. With wins = 3, i < 3
        // holds for all of them, and nothing is lost.
        run.Matches = [.. run.Matches, .. Enumerable.Range(0, 3).Select(i => new TournamentV2Match
        {
            Players = [new() { AccountID = own }, new() { AccountID = other }], Winner = i < wins ? own : other, StartTime = start,
        })];
        SessionProvider.Find().DispatchOfflineMessage(new TournamentV2PlayerUpdated { Player = run }, sanitize: false);
        // The same 2 to 1 is a plain result in "ferry-rounds" and the end in the two brackets, so
        // the words show which kind of tournament the client takes it for.
        game.WaitForThreads(() => game.Texts().Contains(words), HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverIsNotInTheFinal_CanLookOn()
    {
        using var game = new SignedInGame("crown-of-lanterns", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        readThatTheyAreAmongTheBest(game);
        var tournaments = TournamentsV2Provider.Find();
        var run = tournaments.ActiveTournaments.Select(one => tournaments.GetEntryID(one.TournamentID!, requireActive: true)).First(
            static one => one is not null)!;
        // Ends the run by a message, so that the tournament is still going on but the player has
        // no part in it any more.
        run.Active = false;
        SessionProvider.Find().DispatchOfflineMessage(new TournamentV2PlayerUpdated { Player = run }, sanitize: false);
        // The command for buying in is also the way to look at the tournament. For this player it
        // has to lead to the final round and its bracket.
        CommandUtil.Execute(new RunTournamentBuyIn(TournamentCommands.CreateTournamentPreviewDataComposition(run.TournamentID!)!));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("The final round"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("final"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Round 1"), HeadlessGame.FrameTime);
    }

    /// <summary>Nobody has to say so in time, nor stop changing it, nor answer what becomes of their changes.</summary>
    [Theory]
    [InlineData("")]
    [InlineData("edit")]
    [InlineData("edit", true)]
    [InlineData("paste")]
    public void WhereADeckIsChosenForEachMatch_TheLastOneComes_AlsoIfTheMatchBeginsByItself(string way, bool isAsked = false)
    {
        using var game = new SignedInGame("ferry-rounds", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        // Twenty seconds bring the call to the match.
        game.Pass(TimeSpan.FromSeconds(20));
        // The call runs out with time, so the game goes on in very small steps here.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your match is ready"), elapsed: 0.001);
        game.Settle();
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.GameDeckSelect);
        var choice = game.Find<GameDeckSelector>().GetComponentOrThrow<SubscriptionProvider>().Data!.GetOne<DeckSelectorModel>();
        // Chooses a deck deliberately and notes its name. The server has to name this very deck in
        // the end, unless it is renamed below.
        choice.SelectedDeck = choice.Decks[2];
        var name = choice.SelectedDeck!.Name;

        // An empty way stays at the deck selection. The others are names of buttons that lead to
        // the deck builder: first the dialog behind "share" is opened and closed again, and the
        // button has to work after that.
        if (way.Length > 0)
        {
            game.Settle();
            game.Input.Click(game.Find<Button>("share"));
            game.Settle();
            game.Input.Press(Key.Escape);
            game.Settle();
            game.Input.Click(game.Find<Button>(way));
            comeTo(VtrScenes.DeckBuilder);
            var deck = game.Find<DeckEditScene>().Model.Composition;
            // Renames the deck and marks it as changed, without saving. "Last minute" can
            // therefore reach the server only if the client saves the deck by itself.
            deck.GetOne<DeckName>().Name = name = "Last minute";
            deck.GetOne<OpenDeck>().UnsavedChanges = true;
        }

        // Leaves the question about saving open. The match has to begin although nobody answers
        // it.
        if (isAsked)
        {
            game.Input.Press(Key.Escape);
            game.WaitForThreads(() => game.Texts("Prompts").Contains("Save your deck?"), HeadlessGame.FrameTime);
        }

        // Passes all but the last second before the call runs out: with 40 seconds left it would
        // be 39. The end is then met while the game is running and isn't jumped over.
        game.Pass(TimeUntilCalledMatch.FindEnd()!.Value - SessionProvider.Find().ServerTimeNow - TimeSpan.FromSeconds(1));
        comeTo(VtrScenes.Playmat);
        // Asks the server and not the client, because what counts is the deck with which the match
        // was really begun.
        Assert.Equal(name, game.Server.MatchOf(game.Server.Sessions[0].Username!)!.Value.Deck);

        void comeTo(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene), HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
        }
    }

    /// <summary>That is no fault, of which the server would have to hear.</summary>
    [Fact]
    public void WhoeverLeavesACupOpen_UntilItIsOverForGood_ComesToTheOthers()
    {
        using var game = new SignedInGame("ferry-rounds", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Tournaments), HeadlessGame.FrameTime);
        game.Settle();
        // After a day the cup is gone while its page is still open. The player gives no input from
        // here on; the client has to leave the page by itself.
        game.Pass(TimeSpan.FromDays(1));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.TournamentSelect), HeadlessGame.FrameTime);
        game.Settle();
    }

    /// <summary>Their rewards may have kept them on the way there.</summary>
    [Fact]
    public void WhoeverComesToACup_OnceItIsOverForGood_ComesToTheOthers()
    {
        using var game = new SignedInGame("ferry-rounds", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        // Random IDs, which belong to no tournament that the client knows, have the same effect as
        // a cup that was over before its page opened.
        CreateTournamentContext.Begin(new TournamentID(Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()), roundID: null);
        CommandUtil.Execute(new SceneTransition(VtrScenes.Tournaments));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.TournamentSelect), HeadlessGame.FrameTime);
        game.Settle();
    }

    [Fact]
    public void WherePrizesAreOfOneKind_NoBarOffersAnother()
    {
        using var game = new SignedInGame("ferry-rounds", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        // Takes an active button, as the page may hold others that are hidden.
        game.Input.Click(game.All<ShowPrizesButton>().First(static one => one.ActiveAndEnabled).GetComponent<Button>()!);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Wins"), HeadlessGame.FrameTime);
        // The one active bar is that of the pages. A second one would let players switch to a kind
        // of prizes that this cup doesn't have.
        Assert.Single(game.All<ToggleGroup>("Prompts"), static bar => bar.ActiveAndEnabled);
    }

    [Fact]
    public void WhileTheyWaitInALiveRound_PlayersSeeWhoIsThere_AndWhenTheNextMatchesBegin()
    {
        using var game = new SignedInGame("ferry-rounds", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        game.Settle();
        // Nobody is in a match yet, so all six who are there are shown as free.
        Assert.Equal(6, game.Texts().Count(static text => text == "Free"));
        // The IDs of the message are taken from the round on display, so that it fits what the
        // player is looking at.
        var (session, round) = (SessionProvider.Find(), game.Find<NextLiveMatch>().Model!.GetOne<TournamentSynchronousRoundsData>());
        var winner = new AccountID(Guid.NewGuid());
        TournamentV2MatchPlayer[] players = [new() { AccountID = winner }, new() { AccountID = new AccountID(Guid.NewGuid()) }];
        // Tells of a finished match and of the next ones in 90 seconds.
        session.DispatchOfflineMessage(
            new TournamentV2SynchronousView
            {
                TournamentID = round.TournamentID,
                RoundID = round.RoundID,
                ShardID = round.ShardID,
                NextPart = session.ServerTimeNow + TimeSpan.FromSeconds(90),
                Matches = [new() { GameID = new GameID(Guid.NewGuid()), Players = players, Winner = winner }],
            },
            sanitize: false);
        game.RunFrames(3);
        // 90 seconds are 1:30. A few frames may already have taken something off, so the seconds
        // aren't compared.
        Assert.Contains(game.Texts(), static text => text.StartsWith("In 1:", StringComparison.Ordinal));
    }

    /// <summary>Other tournaments begin and end meanwhile, and all are told anew.</summary>
    [Fact]
    public void AfterTheLastPick_ThePlayerBuildsTheirDeck()
    {
        using var game = new SignedInGame("quiet-market", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft, HeadlessGame.FrameTime);
        game.Settle();
        // The number of reloads is noted before the message goes out. Noted afterwards, it could
        // already include the reload for which the test waits.
        var (tournaments, told) = (TournamentsV2Provider.Find(), TournamentsV2Provider.Find().Reloads);
        // Names no tournaments, so that all are told anew while the draft is open. The player has
        // to stay in it.
        SessionProvider.Find().DispatchOfflineMessage(new InvalidateTournamentV2Status(), sanitize: false);
        game.WaitForThreads(() => tournaments.Reloads > told, HeadlessGame.FrameTime);
        // The reload may neither cost a pick nor lead elsewhere: all 48 picks are counted, and the
        // next scene is the deck builder.
        Assert.Equal((48, VtrScenes.DeckBuilder), pickAll(game));
    }

    /// <summary>Beside the cards stands how long they can.</summary>
    [Fact]
    public void WhoeverBuildsTheDeckOfACup_IsntCalledAwayFromIt()
    {
        using var game = beginDeckOfCup();
        // Leaves the deck for the cup's page, so that the way back can be tested once the next
        // match is near.
        CommandUtil.Execute(new SceneTransition(VtrScenes.Tournaments));
        comeTo(VtrScenes.Tournaments);
        game.Pass(TimeSpan.FromMinutes(2));
        // From now on there is a match to which the player could be called. Without this wait the
        // test could pass simply because no call was due.
        game.WaitForThreads(static () => SynchronousMatchReadyNotificationLookup.Next is not null, HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Build your deck"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("OK"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.DeckBuilder);
        // Gives a call time to appear. The check below would mean little right after the scene has
        // changed.
        game.RunFrames(60);
        Assert.Empty(game.Texts("Prompts"));

        void comeTo(VtrScenes screen)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(screen), HeadlessGame.FrameTime, what: $"{screen}");
            game.Settle();
        }
    }

    /// <summary>Their match begins without asking them, and just before that their machine may stand still.</summary>
    [Fact]
    public void WhoeverBuildsTheDeckOfACup_SeesHowLongTheyHave_AndFindsItSavedInGoodTime()
    {
        using var game = beginDeckOfCup();
        // The time beside the cards takes up room, so no text on the screen may be cut off because
        // of it.
        Assert.Empty(LongestTexts.FindCut(game));
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Add power"));
        // Makes sure that the click has changed the deck. Otherwise the wait at the end would be
        // fulfilled from the start and show nothing.
        Assert.True(OpenDeck.Find()!.UnsavedChanges);
        // Goes to ten seconds before the deck is due: with 100 seconds left, 90 pass. The deck has
        // to be saved then, with those ten seconds still to spare.
        game.Pass(game.Find<TimeToBuildDeck>().Model!.Due!.Value - SessionProvider.Find().ServerTimeNow - TimeSpan.FromSeconds(10));
        game.WaitForThreads(static () => !OpenDeck.Find()!.UnsavedChanges, HeadlessGame.FrameTime);
    }

    /// <summary>Else their cards would go on to the others while they read them, as soon as these have chosen.</summary>
    [Fact]
    public void WhoeverIsBackAtTheirScreen_AfterACardWasTakenForThem_IsWaitedForAgain()
    {
        // The server writes its log here while the test counts lines in it, possibly from
        // different threads, hence a concurrent queue.
        var heard = new ConcurrentQueue<string>();
        using var game = new SignedInGame(
            "night-market", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock(), Log = heard.Enqueue, LogsConversations = true });
        game.Pass(TimeSpan.FromSeconds(30));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Later"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Draft), HeadlessGame.FrameTime);
        game.Settle();
        var draft = DraftModeProvider.Find().DraftData;
        var left = draft.RemainingPicks;
        // Long enough for a card to be taken for the player, who does nothing. The wait below
        // confirms it by one pick fewer: from left to left - 1.
        game.Pass(TimeSpan.FromSeconds(41));
        game.WaitForThreads(() => draft.RemainingPicks == left - 1, HeadlessGame.FrameTime);
        game.Settle();
        // The client has told the server once that the draft is open, and being away hasn't made
        // it say so again.
        Assert.Equal(1, timesComing());
        // Moves to two different places, so that at least one of them is a real movement wherever
        // the pointer was before.
        game.Input.MoveMouse(400, 300);
        game.Input.MoveMouse(420, 300);
        // The second message is how the server learns that somebody is there again.
        game.WaitForThreads(() => timesComing() == 2);

        int timesComing() => heard.Count(static line => line.Contains(nameof(DraftOpened), StringComparison.Ordinal));
    }

    /// <summary>They are called there, and on the way they see the draft a moment longer.</summary>
    [Fact]
    public void WhoeverIsLedToAnotherTournament_StillPicksForTheirDraft()
    {
        using var game = new SignedInGame("quiet-market", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft, HeadlessGame.FrameTime);
        game.Settle();
        var draft = DraftModeProvider.Find();
        var left = draft.DraftData.RemainingPicks;
        // The context names another tournament while the draft is still on the screen. A pick that
        // looked up its run there would be sent for the wrong one.
        CreateTournamentContext.Begin(new TournamentID(Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()), roundID: null);
        Assert.True(draft.SelectItem(draft.DraftData.GetItems(Sources.Collection)[0], Sources.Deck));
        // Asks the provider for its data on every check, as the object may be replaced after a
        // pick. One pick fewer shows that the server has accepted the card.
        game.WaitForThreads(() => draft.DraftData is { Loaded: true } data && data.RemainingPicks == left - 1, HeadlessGame.FrameTime);
    }

    /// <summary>They are called to a match, and answer on the way there.</summary>
    [Fact]
    public void WhoeverGivesUpARun_GivesUpTheOneForWhichTheyWereAsked()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Tournaments), HeadlessGame.FrameTime);
        game.Settle();
        // Noted before the context changes. Read later, it would be the ID of the other
        // tournament, and the last check would be fulfilled at once.
        var id = ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!.TournamentID;
        game.Input.Click(game.Find<Button>("giveUp"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Give up"), HeadlessGame.FrameTime);
        game.Settle();
        // Changes the context between the question and the answer. The answer has to use the run
        // that was current when the question was asked.
        CreateTournamentContext.Begin(new TournamentID(Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()), roundID: null);
        game.Input.Click(game.All<Text>("Prompts").Single(static text => text.Value == "Give up"));
        game.WaitForThreads(() => !VantrelTournamentUtil.IsParticipating(id), HeadlessGame.FrameTime);
    }

    /// <summary>What costs them something stands in the last lines.</summary>
    [Fact]
    public void WhoeverEntersATournament_CanReadAllItsRules_InEveryLanguage()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.TournamentSelect));
        // The longest texts in the smallest window are the worst case, so one pass stands for all
        // languages.
        game.Host.Screen.Size = LongestTexts.SmallestWindow;
        LongestTexts.Show();

        // Assert.All goes on after a failure and reports all the tournaments that failed together.
        // The prompt therefore has to be closed before anything is asserted, or the next
        // tournament would begin behind it.
        Assert.All(TournamentsV2Provider.Find().ActiveTournaments, tournament =>
        {
            var shown = TournamentCommands.CreateTournamentPreviewDataComposition(tournament.TournamentID!)!;
            CommandUtil.Execute(TournamentCommands.SelectTournamentCommand(shown));
            game.WaitForThreads(() => game.Texts("Prompts").Contains(shown.GetOne<TournamentDescriptionData>().Main.DetailsString), HeadlessGame.FrameTime);
            game.Settle();
            // Copied into an array while the prompt is open, since its texts can no longer be
            // found after it has closed.
            string[] cut = [.. LongestTexts.FindCut(game)];
            game.Input.Click(game.Find<Button>("close"));
            game.WaitForThreads(() => game.All<TournamentBuyInPromptBehaviour>().Count == 0, HeadlessGame.FrameTime);
            Assert.Empty(cut);
        });
    }

    /// <summary>Whoever looks at the prizes of one after the other presses the same place.</summary>
    [Fact]
    public void WhatIsFreeInOneTournament_CostsNothingInAnother()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.TournamentSelect));
        // Collects the buttons of all tournaments first, because the comparison goes across them:
        // the price in one against the free button in another.
        var areas = new List<(Consequence Consequence, Rect Area)>();

        foreach (var tournament in TournamentsV2Provider.Find().ActiveTournaments)
        {
            var shown = TournamentCommands.CreateTournamentPreviewDataComposition(tournament.TournamentID!)!;
            CommandUtil.Execute(TournamentCommands.SelectTournamentCommand(shown));
            game.WaitForThreads(() => game.All<TournamentBuyInPromptBehaviour>().Count > 0, HeadlessGame.FrameTime);
            game.Settle();
            // Takes the buttons that are present in the dialog's own row, with what they cost and
            // the area they cover on the screen.
            areas.AddRange(game.All<Button>("Prompts").Where(static button => button.IsPresent && button.Object.Path.Contains("/DialogButtons/", default))
                .Select(static button => (button.Consequence, ScreenPoints.AreaOf(button.Transform))));
            game.Input.Click(game.Find<Button>("close"));
            game.WaitForThreads(() => game.All<TournamentBuyInPromptBehaviour>().Count == 0, HeadlessGame.FrameTime);
        }

        var prices = areas.FindAll(static one => one.Consequence == Consequence.Costly);
        // Without a costly button the comparison below would have nothing to compare and would
        // pass.
        Assert.NotEmpty(prices);
        // Fails if a free button overlaps a costly one of any tournament, even in part, as a press
        // there could hit either.
        Assert.DoesNotContain(areas, free => free.Consequence == Consequence.None && prices.Exists(price => price.Area.Overlaps(free.Area)));
    }

    /// <summary>They have to be there then.</summary>
    [Fact]
    public void WhoeverPaysForACup_HasReadWhenItBegins()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.TournamentSelect));
        game.WaitForThreads(() => game.Texts().Contains("Night Market"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Night Market"));
        game.WaitForThreads(() => game.Texts("Prompts").Any(static text => text.StartsWith("Begins in", StringComparison.Ordinal)), HeadlessGame.FrameTime);
    }

    /// <summary>They needn't choose a deck first to hear that they can't.</summary>
    [Fact]
    public void WhoeverIsInACup_CanPlayForFunAlone()
    {
        using var game = new SignedInGame("lantern-cup", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        // Playing for fun stays open during the cup, while the ranked button, looked at in the
        // first of the modes, has to be locked already here.
        Assert.True(game.Find<Button>("casual").Interactable);
        game.Input.Click(game.All<Toggle>("modes")[0]);
        game.Settle();
        Assert.False(game.Find<Button>("ranked").Interactable);
    }

    /// <summary>By then the server speaks of it only to those who are in it.</summary>
    [Fact]
    public void WhoeverStillChoosesADeck_OrReadsTheRules_AsACupBegins_ReadsWhenTheNextOneDoes()
    {
        // The words are compared as a beginning, as the time until the next cup follows them.
        const string reason = "This tournament has just begun.\nThe next cup begins in ";
        using var game = new SignedInGame(scene: nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        press("Enter");
        // The first press opens the tournament's prompt and this one confirms it. The cup then
        // begins while the player is choosing a deck.
        press("Enter", "Prompts");
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.GameDeckSelect), HeadlessGame.FrameTime);
        beginCup();
        press("Enter with this deck");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You could not enter"), HeadlessGame.FrameTime);
        // The reason is the second text of the prompt.
        Assert.StartsWith(reason, game.Texts("Prompts").ElementAt(1));

        press("OK", "Prompts");
        press("Enter");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Enter"), HeadlessGame.FrameTime);
        // This time the cup begins while the prompt is open. Nobody has pressed anything, so the
        // button has to learn of it by itself and carry the same reason in its tooltip.
        beginCup();
        var entry = game.All<TournamentAvailableValidator>("Prompts").First(static one => one.ActiveAndEnabled);
        game.WaitForThreads(() => !entry.Validate, HeadlessGame.FrameTime);
        Assert.StartsWith(reason, entry.DisabledTooltip?.DisplayText);

        // Notes the reloads before the ten minutes pass and waits for a further one, so that the
        // client already knows of the new cup when the test goes on.
        void beginCup()
        {
            var reloads = TournamentsV2Provider.Find().Reloads;
            game.Pass(TimeSpan.FromMinutes(10));
            game.WaitForThreads(() => TournamentsV2Provider.Find().Reloads > reloads, HeadlessGame.FrameTime);
            game.Settle();
        }

        // Waits for the text before clicking. Of several texts with the same words it takes the
        // first active one, as a hidden one can't be meant.
        void press(string text, string? scene = null)
        {
            game.WaitForThreads(() => game.Texts(scene).Contains(text), HeadlessGame.FrameTime);
            game.Settle();
            game.Input.Click(game.All<Text>(scene).First(one => one.ActiveAndEnabled && one.Value == text));
        }
    }

    /// <summary>The day is over then, and after that only the best play on.</summary>
    [Fact]
    public void WhoeverHasToQualify_ReadsHowLongTheyCan()
    {
        using var game = new SignedInGame(scene: nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.WaitForThreads(() => game.Texts().Contains("Crown of Lanterns"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Crown of Lanterns"));
        game.WaitForThreads(() => game.Texts("Prompts").Any(static text => text.StartsWith("Ends in", StringComparison.Ordinal)), HeadlessGame.FrameTime);
        // With the server's clock standing still the remaining time doesn't change, so it can be
        // compared word for word.
        Assert.Contains("Ends in 20 h", game.Texts("Prompts"));
    }

    /// <summary>Otherwise they could try again with better packs.</summary>
    [Fact]
    public void WhoeverGivesUpTheirLastRun_ReadsThatItIs()
    {
        using var game = new SignedInGame("harvest-league");
        var run = VantrelTournamentUtil.ActiveTournaments.Select(static id => VantrelTournamentUtil.FindCurrentEntry(id)).First(static one => one is not null)!;
        // No scene has set the context in this test, so the run is put there by hand before the
        // question about it is asked.
        CreateTournamentContext.Begin(run.TournamentID!, run.PlayerID!, roundID: null);
        // Builds the component on its own and raises its event, which spares the way through the
        // run's page.
        game.Build<PromptTournamentResignConfirmOnSelect>("<PromptTournamentResignConfirmOnSelect/>").Event_PromptResignConfirm();
        game.WaitForThreads(
            () => game.Texts("Prompts").Any(static text => text.EndsWith("You have played here as often as you can.", StringComparison.Ordinal)),
            HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverIsNotLetIntoTheirRun_ReadsWhy()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        // Refuses from before the click, so that the player is turned away on entering the run.
        // The words have to explain the refusal, not just leave them where they are.
        Assert.Single(game.Server.Sessions).Misbehaviour.Refusal = "over";
        game.Settle();
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(() => game.Texts().Contains("This tournament is over."), HeadlessGame.FrameTime);
    }

    [Fact]
    public void WhoeverHearsNothing_AsTheyGiveUpARun_ReadsThat()
    {
        using var game = new SignedInGame("weekend-league", nameof(VtrScenes.TournamentSelect));
        var (tournaments, server) = (TournamentsV2Provider.Find(), Assert.Single(game.Server.Sessions).Misbehaviour);
        // The server doesn't react from now on, so it has to be the client that gives up waiting
        // and says so.
        server.Deaf = true;
        CommandUtil.Execute(new ResignCurrentTournamentRun(
            tournaments.ActiveTournaments.Select(static one => one.TournamentID!).First(VantrelTournamentUtil.IsParticipating)));
        game.WaitForThreads(() => game.Texts().Contains("The server took too long to answer. Please try again."), HeadlessGame.FrameTime);
    }

    /// <summary>With their first card they can no longer have it, and they may get that while they are still reading.</summary>
    [Fact]
    public void WhoeverGivesUpACup_ReadsWhetherTheyGetTheirFeeBack()
    {
        using var game = new SignedInGame("night-market", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Tournaments), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.All<Text>().First(static text => text.Value == "Give up"));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You get back what you have paid."), HeadlessGame.FrameTime);
        game.Settle();
        var id = ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)!.TournamentID;
        // Changes the run while the question is open, as the first card would. The promise on the
        // screen is no longer true from here on.
        VantrelTournamentUtil.FindCurrentEntry(id)!.Metadata!["isPaidBack"] = false;
        game.Input.Click(game.All<Text>("Prompts").Single(static text => text.Value == "Give up"));
        // The press answered the old promise, so it may not count. The question has to come again
        // with the new words, and the player must still be in the tournament.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You get the prizes that you have won so far."), HeadlessGame.FrameTime);
        Assert.True(VantrelTournamentUtil.IsParticipating(id));
    }

    /// <summary>They have put off the call, which comes again on each screen but the cup's own, and then only looked at the cards.</summary>
    [Fact]
    public void WhoeverTurnsBackFromTheCardsOfACup_CanGiveItUp_AndGetsTheirFeeBack()
    {
        using var game = new SignedInGame("night-market", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        // The fee has already been paid by now, so the balance has to rise by 500 at the end, to
        // gold + 500.
        var gold = WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue();
        // Lets the cup begin, which brings the first call on the landing screen.
        game.Clock!.Moved = TimeSpan.FromSeconds(30);
        press("Later", "Prompts");
        CommandUtil.Execute(new SceneTransition(VtrScenes.TournamentSelect));
        // The call comes again on this screen and is put off once more. Left open, its prompt
        // would make comeTo below fail.
        press("Later", "Prompts");
        comeTo(VtrScenes.TournamentSelect);
        game.Input.Click(game.Find<Button>("goOn"));
        comeTo(VtrScenes.Draft);
        // Leaves the draft without having picked a card, on which the fee depends.
        game.Input.Press(Key.Escape);
        comeTo(VtrScenes.Tournaments);
        Assert.Contains("Pick your cards", game.Texts());
        press("Give up");
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You get back what you have paid."), HeadlessGame.FrameTime);
        press("Give up", "Prompts");
        game.WaitForThreads(() => WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue() == gold + 500, HeadlessGame.FrameTime);

        void press(string words, string? area = null)
        {
            game.WaitForThreads(() => game.All<Text>(area).Any(text => text.Value == words), HeadlessGame.FrameTime, what: words);
            game.Settle();
            game.Input.Click(game.All<Text>(area).First(text => text.Value == words));
        }

        // Also checks that no prompt is open, so that a call which comes back on the way is
        // noticed at the scene where it happens.
        void comeTo(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene), HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
            Assert.Empty(game.Texts("Prompts"));
        }
    }

    /// <summary>They write to a friend or look at their options on the cup's own page, which says it behind these alone.</summary>
    [Theory]
    [InlineData("nothing")]
    [InlineData("friends")]
    [InlineData("options")]
    [InlineData("question")]
    [InlineData("friends a moment later")]
    public void WhoeverCannotSeeThatTheirCupBegins_IsCalledToTheCards(string place)
    {
        using var game = new SignedInGame("night-market", nameof(VtrScenes.TournamentSelect), server: new() { Time = new StoppedClock() });
        game.Input.Click(game.Find<Button>("goOn"));
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Tournaments), HeadlessGame.FrameTime);
        game.Settle();

        // Covers the page before the cup begins. "nothing" and "friends a moment later" have no
        // case, since nothing may be in front of the page yet.
        switch (place)
        {
            case "friends":
                VantrelChatProvider.Find().ChatData!.ShowFriends = true;
                break;
            case "options":
                game.Input.Press(Key.F10);
                break;
            case "question":
                game.Input.Click(game.All<Text>().First(static text => text.Value == "Give up"));
                break;
        }

        game.Settle();
        game.Clock!.Moved = TimeSpan.FromSeconds(30);
        // The page itself says that the cards are ready. In all cases this is there; the
        // difference lies in whether a prompt says it too.
        game.WaitForThreads(() => game.Texts().Contains("Pick your cards"), HeadlessGame.FrameTime);

        // Here the friends cover the page after the cup has begun. 1 / FrameTime frames make about
        // one second: one before they open, and one for the call to come.
        if (place == "friends a moment later")
        {
            game.RunFrames((int)(1 / HeadlessGame.FrameTime));
            VantrelChatProvider.Find().ChatData!.ShowFriends = true;
            game.RunFrames((int)(1 / HeadlessGame.FrameTime));
        }

        game.Settle();
        // Works both ways: with a covered page the call has to come, and with a free one it may
        // not.
        Assert.Equal(place != "nothing", game.Texts("Prompts").Contains("Pick your cards"));
    }

    [Fact]
    public void WhoeverTurnsBackFromTheCardsThatTheyPickAlone_GoesOnFromTheirRun()
    {
        using var game = new SignedInGame("quiet-market", nameof(VtrScenes.TournamentSelect));
        game.Input.Click(game.Find<Button>("goOn"));
        comeTo(VtrScenes.Draft);
        game.Input.Press(Key.Escape);
        comeTo(VtrScenes.Tournaments);
        // Turning back doesn't lock the run's page: it can be given up there, or the draft can be
        // opened again.
        Assert.True(game.Find<Button>("giveUp").IsInteractable());
        game.Input.Click(game.All<Text>().Single(static text => text.Value == "Pick your cards"));
        comeTo(VtrScenes.Draft);

        void comeTo(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene), HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
        }
    }

    /// <summary>They are called to their draft as they choose a deck for the other one.</summary>
    [Theory]
    [InlineData("Weekend League")]
    [InlineData("Old Road Open")]
    public void WhoeverPicksTheirCards_WhileTheyEnterAnother_ComesBackToTheirOwn(string other)
    {
        using var game = new SignedInGame("quiet-market", nameof(VtrScenes.TournamentSelect));
        // Found before another tournament is opened, so that the way back can be told from the way
        // into that one.
        var own = VantrelTournamentUtil.ActiveTournaments.First(VantrelTournamentUtil.IsParticipating);

        while (!game.Texts("Others").Contains(other))
        {
            game.Input.Click(game.Find<Button>("next"));
            game.Settle();
        }

        // The text itself isn't what is pressed, so the button around it is looked up.
        game.Input.Click(game.All<Text>("Others").First(text => text.Value == other).Object.GetComponentInParents<Button>()!);
        game.WaitForThreads(() => game.Texts("Prompts").Contains(other), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.GameDeckSelect);
        // Goes to the own draft while the deck selection for the other tournament is still open,
        // as a call would.
        CommandUtil.Execute(TournamentCommands.GetEnterTournamentCommand(own));
        comeTo(VtrScenes.Draft);
        game.Input.Press(Key.Escape);
        comeTo(VtrScenes.Tournaments);
        // These words belong to the run with the draft. The other tournament was never entered, so
        // its page may not appear here.
        Assert.Contains("Pick your cards", game.Texts());

        void comeTo(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.IsStayingAt(scene), HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
        }
    }

    /// <summary>The tournament can end while the player still opens them.</summary>
    [Fact]
    public void PackOfARunThatIsOver_IsRefused()
    {
        using var game = new SignedInGame();
        // The IDs are random, and the client learns of the run and its pack through dispatched
        // messages alone. The server knows neither, so it refuses the pack as it would for a run
        // that is over.
        var (tournament, run, pack) = (new TournamentID(Guid.NewGuid()), new TournamentEntryID(Guid.NewGuid()), Guid.NewGuid());
        var session = SessionProvider.Find();
        session.DispatchOfflineMessage(
            new TournamentV2Joined { TournamentID = tournament, Player = new() { PlayerID = run, TournamentID = tournament, Active = true } }, sanitize: false);
        session.DispatchOfflineMessage(
            new TournamentV2UnacknowledgedPacks { TournamentID = tournament, PlayerID = run, Packs = [new() { PackID = pack }] }, sanitize: false);

        var opening = new AcknowledgeTournamentPackCommand(pack, new TournamentPacksData(run));
        CommandUtil.Execute(opening);
        // The command has to complete on a refusal too, or whoever opens the pack would wait for
        // ever.
        game.WaitForThreads(() => opening.Completed);
        Assert.Equal("This tournament is over.", L.LT(opening.Error!));
    }

    [Fact]
    public void WhoeverEnters_PaysOnce_AndBringsADeck()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.TournamentSelect));
        game.Settle();

        // Turns pages until the league is found. The body may run for page 1 to 9; at 10 the test
        // stops and lists what it saw instead.
        for (var page = 1; !game.Texts("Others").Contains("Weekend League"); page++)
        {
            Assert.True(page < 10, $"The league isn't among the others, but: {string.Join(" | ", game.Texts())}");
            game.Input.Click(game.Find<Button>("next"));
            game.Settle();
        }

        game.Input.Click(game.All<Text>("Others").First(static text => text.Value == "Weekend League").Object.GetComponentInParents<Button>()!);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Weekend League"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect, HeadlessGame.FrameTime);
        game.Settle();
        Assert.Contains("Enter with this deck", game.Texts());
        Assert.Equal("500", Assert.Single(game.Texts("Price")));
        // Nothing may have been paid yet: choosing the tournament and looking at the decks is
        // free.
        Assert.Equal(1000, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
        game.Input.Press(Key.Return);
        // Breaks the line right after the press, with no wait between, so that the answer may be
        // lost. The client has to find out by itself that it has entered.
        Assert.Single(game.Server.Sessions).Cut();
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments, HeadlessGame.FrameTime);
        game.Settle();
        Assert.Contains("0 wins, 0 losses", game.Texts());
        // 1000 - 500 = 500. Had the client entered a second time after the broken line, nothing
        // would be left.
        Assert.Equal(500, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());
    }

    /// <summary>The second press comes when the tournament has only just told what it costs.</summary>
    [Fact]
    public void WhoeverPressesTwice_DoesNotPay()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.TournamentSelect));

        while (!game.Texts("Others").Contains("Old Road Draft"))
        {
            game.Input.Click(game.Find<Button>("next"));
        }

        game.Input.GoTo(game.All<Text>("Others").First(static text => text.Value == "Old Road Draft").Object.GetComponentInParents<Button>()!);
        press();
        // Waits for the first moment at which a button of the prompt is selected, since Return
        // would press it from then on.
        game.WaitForThreads(() => game.All<Button>("Prompts").Any(static one => one.IsSelected), HeadlessGame.FrameTime);
        press();
        game.RunFrames(15);
        // The prompt is still open, so the second press has entered nothing.
        Assert.Contains("Old Road Draft", game.Texts("Prompts"));

        // Uses the devices directly, with one frame between press and release, so that the second
        // press comes as quickly as a player's could.
        void press()
        {
            game.Host.Devices.Press(Key.Return);
            game.RunFrame();
            game.Host.Devices.Release(Key.Return);
        }
    }

    /// <summary>Another deck would help nobody who can't enter at all, such as after the tournament's end.</summary>
    [Theory]
    [InlineData("weekend-league", "Weekend League")]
    [InlineData("old-road-open", "Old Road Open")]
    public void WhoeverCannotEnterAnyMore_IsLedBack(string name, string title)
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.TournamentSelect));
        var id = enter(game, name, title);
        game.WaitForThreads(
            () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.GameDeckSelect && game.Texts().Contains("Enter with this deck"), HeadlessGame.FrameTime);
        game.Settle();
        var deck = Decks.Find().All.Values.First().DeckID!;
        // Enters by a message of its own, past the screen, which still offers to enter. The two
        // kinds of tournaments need different messages for that, hence the choice by name.
        SessionProvider.Find().Write(
            name == "weekend-league" ? new JoinTournamentV2(id, nameof(CurrencyTypes.VantrelBux), [deck], [], new Dictionary<string, object?>())
            : new VantrelJoinAsyncTournament(id, nameof(CurrencyTypes.VantrelBux), deck, selectedTotem: null, selectedProduct: null));
        game.WaitForThreads(() => VantrelTournamentUtil.IsParticipating(id), HeadlessGame.FrameTime);
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("You are already playing in this tournament."), HeadlessGame.FrameTime);
        game.Settle();
        // Confirming has to lead to the list. Back at the deck selection the player would get the
        // same answer for every deck.
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.TournamentSelect, HeadlessGame.FrameTime);

        // The same words for a match that the server refuses.
        Assert.Equal(
            "The match could not begin: You have played all your matches here.",
            BaseSelectDeck.DescribeRefusal(new() { Exception = new InvalidOperationException("tournament.error.max_games") }));
    }

    /// <summary>Only decks around the hero are let in, and what the hero learns the server keeps.</summary>
    [Fact]
    public void AtTheLongTable_PlayersBringAHero_WhoLearns()
    {
        using var game = new SignedInGame("long-table", nameof(VtrScenes.TournamentSelect));
        var id = enter(game, "long-table", "The Long Table");
        comeTo(VtrScenes.CardSelect, "Bring this hero");

        // The first key shows where they are: at the button, beside the heroes. It is next again once another one is chosen.
        game.Input.Press(Key.LeftArrow);
        game.Input.Press(Key.LeftArrow);
        game.Input.Press(Key.RightArrow);
        game.Input.Press(Key.Return);
        game.Settle();
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Your hero"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.GameDeckSelect, "Guest List");
        Assert.Contains("Ready to play", game.Texts());
        game.Input.Press(Key.Return);
        var provider = TournamentsV2Provider.Find();

        // Learns one thing in each pass, and learned counts them. The loop ends at the run's page,
        // so the test needn't know how many there are.
        for (var learned = 0; VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.Tournaments; learned++)
        {
            // Both conditions are needed: the number shows that the last choice has been counted,
            // and the text that the next question is open. The text alone could still be that of
            // the question just answered.
            game.WaitForThreads(
                () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Tournaments || (upgrades() == learned && game.Texts("Prompts").Contains("Learn this")),
                HeadlessGame.FrameTime);
            game.Settle();

            // The first one, and then the button below.
            game.Input.Press(Key.Return);
            game.Input.Press(Key.DownArrow);
            game.Input.Press(Key.DownArrow);
            game.Input.Press(Key.Return);
            // The number comes from the run's entry, so this waits until the choice has been
            // recorded there.
            game.WaitForThreads(() => upgrades() > learned, HeadlessGame.FrameTime);
        }

        // On the board it can still be read what that was.
        game.Settle();
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.Playmat, "Keep these cards");
        game.Input.Press(Key.Return);
        game.WaitForThreads(() => game.Find<TournamentViewHeroButton>().ActiveAndEnabled, HeadlessGame.FrameTime);

        // Gives -1 as long as there is no run. That is less than the 0 with which learned begins,
        // so the loop doesn't answer before the player has entered.
        int upgrades() => provider.GetCurrentEntry(id) is { } run ? HeroLeagueUtils.GetHeroUpgrades(run).Count : -1;

        void comeTo(VtrScenes scene, string words)
        {
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene && game.Texts().Contains(words), HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
        }
    }

    /// <summary>Nobody waits on the screen for a pack that never comes.</summary>
    [Fact]
    public void DraftOfTheOlderKind_ThatEndsElsewhere_LeadsBack()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.TournamentSelect));
        enter(game, "old-road-draft", "Old Road Draft");
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.Draft, HeadlessGame.FrameTime);
        game.Settle();
        // Assert.Single finds the draft's ID and shows at the same time that there is just this
        // one, so the message can't end another.
        SessionProvider.Find()
            .DispatchOfflineMessage(new DraftEnded { InstanceID = Assert.Single(Finder.FindOrThrow<DraftProvider>().All.Keys) }, sanitize: false);
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.TournamentSelect, HeadlessGame.FrameTime);
    }

    /// <summary>The server knows of its end a moment earlier.</summary>
    [Fact]
    public void RunOfTheOlderKind_ThatHasJustEnded_LeadsToTheList()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.Landing));
        // The tournament is real but the run's ID is random. The client believes the message
        // below, while the server knows no such run, just as if it had ended a moment ago.
        var (id, run) = (VantrelTournamentUtil.ActiveTournaments.First(
            static id => VantrelTournamentUtil.GetInternalTournamentName(id) == "old-road-open"), new TournamentEntryID(Guid.NewGuid()));
        SessionProvider.Find().DispatchOfflineMessage(
            new AsyncTournamentJoined { TournamentID = id, EntryID = run, Progress = new() { TournamentDefID = id, EntryID = run } }, sanitize: false);
        CommandUtil.Execute(TournamentCommands.GetEnterTournamentCommand(id));
        // The run's page can't show anything for this run, so the command has to end at the list.
        game.WaitForThreads(static () => VtrScenesUtil.GetCurrentVtrScene() == VtrScenes.TournamentSelect, HeadlessGame.FrameTime);
    }

    /// <summary>Players never notice that there are two kinds of tournaments.</summary>
    [Fact]
    public void TheOlderKind_IsEntered_Played_AndPaid()
    {
        using var game = new SignedInGame("returning-player", nameof(VtrScenes.TournamentSelect));
        var id = enter(game, "old-road-open", "Old Road Open");
        comeTo(VtrScenes.GameDeckSelect);
        game.Input.Press(Key.Return);
        comeTo(VtrScenes.Tournaments);
        game.WaitForThreads(() => game.Texts().Contains("0 wins, 0 losses"), HeadlessGame.FrameTime);
        // The fee is 500 of the 1000 that this situation starts with.
        Assert.Equal(500, WalletProvider.Find().Get(CurrencyTypes.VantrelBux).GetValue());

        var player = new RestlessPlayer(game, seed: 3);

        // The player plays until the client returns to the list by itself, which happens here once
        // the run is over and its prizes have been shown.
        while (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.TournamentSelect)
        {
            player.RunFrame();
        }

        Assert.InRange(player.Matches, 2, 4);
        // Being back at the list isn't enough: the run has to be gone as well, and no prize may be
        // left over.
        Assert.False(VantrelTournamentUtil.IsParticipating(id));
        Assert.Empty(AvailableRewards.Get());

        void comeTo(VtrScenes scene)
        {
            game.WaitForThreads(() => VtrScenesUtil.GetCurrentVtrScene() == scene, HeadlessGame.FrameTime, what: $"{scene}");
            game.Settle();
        }
    }

    /// <summary>
    /// Needed in "crown-of-lanterns" before anything else: the prompt covers the list until it is
    /// confirmed.
    /// </summary>
    private static void readThatTheyAreAmongTheBest(SignedInGame game)
    {
        // The server's clock stands still, and the game's may not run away from it meanwhile.
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Among the best"), elapsed: 0.001);
        game.Settle();
        game.Input.Press(Key.Return);
        game.Settle();
    }

    /// <summary>
    /// Finds the tournament by its internal name, while title is what players read in the prompt.
    /// Confirms the prompt and returns at once, so callers have to wait for the scene that follows.
    /// Throws if no active tournament has the name.
    /// </summary>
    private static TournamentID enter(SignedInGame game, string name, string title)
    {
        var id = VantrelTournamentUtil.ActiveTournaments.First(id => VantrelTournamentUtil.GetInternalTournamentName(id) == name);
        CommandUtil.Execute(new RunTournamentBuyIn(TournamentCommands.CreateTournamentPreviewDataComposition(id)!));
        game.WaitForThreads(() => game.Texts("Prompts").Contains(title), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Press(Key.Return);
        return id;
    }

    /// <summary>All have picked their cards at one table.</summary>
    private static SignedInGame beginDeckOfCup()
    {
        // Isn't disposed here, as the game is handed to the caller, who has to do it.
        var game = new SignedInGame("night-market", nameof(VtrScenes.Landing), server: new() { Time = new StoppedClock() });
        game.Pass(TimeSpan.FromSeconds(30));
        game.WaitForThreads(() => game.Texts("Prompts").Contains("Later"), HeadlessGame.FrameTime);
        game.Settle();
        // Return accepts the call, whose other answer is "Later", and leads to the draft.
        game.Input.Press(Key.Return);
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.Draft), HeadlessGame.FrameTime);
        // The number of picks doesn't matter here, so the result is dropped. The wait below is
        // still needed, as pickAll returns as soon as the draft has been left, whatever the next
        // scene is.
        pickAll(game);
        game.WaitForThreads(static () => VtrScenesUtil.IsStayingAt(VtrScenes.DeckBuilder), HeadlessGame.FrameTime);
        game.Settle();
        return game;
    }

    /// <summary>Until there is nothing left to pick.</summary>
    private static (int Picks, VtrScenes Next) pickAll(SignedInGame game)
    {
        // Begins as Draft, so that callers have to be at the draft or on the way there.
        var (picks, scene) = (0, VtrScenes.Draft);
        // The condition does the work: each time it is asked it picks at most one card, and its
        // false keeps the game running until the next. The number of picks thus needn't be known
        // beforehand.
        game.WaitForThreads(
            () =>
            {
                // The scene is that of the check before, so nothing is picked once the draft has
                // been left. The provider may not exist yet, its data may still be loading, and
                // the pack may be empty; in these cases the pass goes by without a pick.
                if (scene == VtrScenes.Draft
                    && Finder.TryFind(out DraftModeProvider? draft)
                    && draft.DraftData is { Loaded: true } data
                    && data.GetItems(Sources.Collection).FirstOrDefault() is { } card
                    && draft.SelectItem(card, Sources.Deck))
                {
                    // Counts just the picks that SelectItem has accepted. One that is refused is
                    // tried again at the next check.
                    picks++;
                }

                scene = VtrScenesUtil.GetCurrentVtrScene();
                return scene != VtrScenes.Draft;
            },
            HeadlessGame.FrameTime);
        // The scene is the first one after the draft, so callers can check both how many cards
        // were picked and where that led, such as 48 and the deck builder.
        return (picks, scene);
    }
}
