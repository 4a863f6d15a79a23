/*
 * Plays matches that need two wins, from the end of one game through the choice of decks into the
 * next. Most tests give up the first game, wait for the sideboard choice, say that they are ready
 * and wait for the mulligan of the second game. Some talk to a local server through a bare client,
 * others use the whole signed-in game with its deck screen and prompts. The server answers in its
 * own time, so each stage is awaited by a condition, and the text beside it names what was
 * awaited.
 */
using vantrel.deckEditor;
using vantrel.deckEditor.sidedeck;
using vantrel.layout;
using vantrel.match.end;
using vantrel.match.hud;
using vantrel.match.sidedecking;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.prompts.behaviours;
using vantrel.server;
using vrk.core.archetypes;
using vrk.core.chat;
using vrk.core.decks.tracker;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.match.tests.end;

/// <summary>Matches of which a player has to win more than one game.</summary>
public sealed class SeveralGamesTests
{
    /// <summary>Nothing of a game is left when the next one begins.</summary>
    [Fact]
    public void EachGame_IsShownOnTheSameBoard()
    {
        using var server = LocalServer.Start();
        using var player = new HeadlessPlayer(server, "ann", MatchClient.Board);
        player.Play(2, winsNeeded: 2);
        // Two wins take two games if one player wins both, and three if each wins one first.
        Assert.InRange(player.Current.GameNumber, 2, 3);
        Assert.Empty(server.Faults());
    }

    /// <summary>The board stays for the next game, which the other player begins here.</summary>
    [Fact]
    public void FirstTurn_IsMarkedAnewInEachGame()
    {
        using var server = LocalServer.Start();
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.1;hand=1.1 30x1.3;hand=1.3 1.begins", winsNeeded: 2);
        game.WaitForQuestion();
        Assert.Equal("Totem", findBeginner(game));

        // One loss doesn't decide a match that needs two wins, so the decks come next and not the
        // result.
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.Selection.CurrentChoice is ISideboardChoice, HeadlessGame.FrameTime, "the decks");
        var decks = (ISideboardChoice)game.Selection.CurrentChoice!;
        // Leaves the first turn to the opponent, which is why their totem must be marked
        // afterwards. It is said before Ready, while the choice is still open.
        decks.ChooseTurnOrder(first: false);
        decks.Ready();
        game.WaitForThreads(() => game.Selection.CurrentChoice is IMulliganChoice, HeadlessGame.FrameTime, "the second game");
        ((IMulliganChoice)game.Selection.CurrentChoice!).MakeMulliganChoice(false);
        game.Selection.CurrentOffer!.Advance();
        game.WaitForQuestion();
        Assert.Equal("TheirTotem", findBeginner(game));
    }

    /// <summary>Players take long over their decks. Only in a game is that worth a word.</summary>
    [Fact]
    public void WhoComesBackBetweenTwoGames_IsNotSaidToThink()
    {
        using var server = LocalServer.Start();
        server.MakeAccount("ben", "secret", "returning-player");
        GameID match;

        // The first client is disposed at the end of this block while the server lives on. The ID
        // is declared outside because the second client needs it to join the same match.
        using (var first = new MatchClient(server, "ann", MatchClient.Board))
        {
            match = first.Begin("1 30x1.1;hand=1.1 30x1.3;hand=1.3 1.begins", "ben", winsNeeded: 2);
            first.WaitForQuestion();
            CommandUtil.Execute(new ResignGameCommand());
            first.WaitForThreads(() => first.Selection.CurrentChoice is ISideboardChoice, HeadlessGame.FrameTime, "the decks");
        }

        using var game = new MatchClient(server, "ann", MatchClient.Board, comesBack: true);
        game.Join(match);

        // This client has no screen for decks.
        game.Find<SidedeckLobby>().Enabled = false;
        game.WaitForThreads(() => game.Selection.CurrentChoice is ISideboardChoice, HeadlessGame.FrameTime, "the decks once more");
        // A remark about long thinking would go out as a private chat, so 300 idle frames must
        // pass without one.
        game.RunFrames(10 * 30);
        Assert.DoesNotContain(game.Session.Written, static message => message is PrivateChat);
    }

    /// <summary>Their decks wait for players whose session ends between two games.</summary>
    [Fact]
    public void WhoComesBackBetweenTwoGames_GoesOnThere()
    {
        using var game = new SignedInGame("match-of-three-games", nameof(VtrScenes.Playmat));
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        game.Settle();
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.All<SidedeckReadyButton>().Count > 0, HeadlessGame.FrameTime, "the decks");

        // Assert.Single also hands back the session, so the test stops here if there isn't exactly
        // one.
        Assert.Single(game.Server.Sessions).Misbehaviour.EndAfter(0, cleanly: true);
        game.Server.SwitchFeature("leagues", open: true);
        game.WaitForThreads(() => game.All<PromptButtonRenderer>().Count > 0, HeadlessGame.FrameTime, "word of the lost session");
        game.Settle();
        // The first button of the prompt leads back into the match, where the decks must be
        // waiting again.
        game.Input.Click(game.All<PromptButtonRenderer>()[0].GetComponent<Button>()!);
        game.WaitForThreads(() => game.All<SidedeckReadyButton>().Count > 0, HeadlessGame.FrameTime, "the decks once more");
        game.Settle();
        Assert.True(game.Find<Button>("Ready").Object.ActiveInHierarchy);
        game.Input.Click(game.Find<Button>("Ready"));
        // Waits for the new choice and also for the deck screen to be gone, as either alone could
        // be true in between.
        game.WaitForThreads(
            () => Selection.Get().CurrentChoice is IMulliganChoice && game.All<SidedeckReadyButton>().Count == 0, HeadlessGame.FrameTime, "the second game");
        Assert.Equal(2, Finder.FindOrThrow<CurrentMatch>().GameNumber);
    }

    [Fact]
    public void BetweenTwoGames_EscapeOpensTheOptions_AndTheWholeMatchCanBeGivenUp()
    {
        using var game = new SignedInGame("match-of-three-games", nameof(VtrScenes.Playmat));
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        game.Settle();
        CommandUtil.Execute(new ResignGameCommand());
        game.WaitForThreads(() => game.All<SidedeckReadyButton>().Count > 0, HeadlessGame.FrameTime, "the decks");
        game.Settle();
        game.Input.Press(Key.Escape);
        game.Settle();
        Assert.Contains("Options", game.Texts());
        // The second Escape takes the options away again, so that the click on Resign can reach
        // its button.
        game.Input.Press(Key.Escape);
        game.Settle();

        game.Input.Click(game.Find<Button>("Resign"));
        game.Settle();
        // With no game under way there is only the whole match to give up, so the hint about the
        // next game must be missing.
        Assert.DoesNotContain("The next game of this match would follow at once.", game.Texts());
        game.Input.Click(game.Find<Button>("QuitMatch"));
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime, "the result");
    }

    [Fact]
    public void Player_GivesUpOneGame_OrTheWholeMatch()
    {
        using var game = new SignedInGame("match-of-three-games", nameof(VtrScenes.Playmat));
        var match = Finder.FindOrThrow<CurrentMatch>();
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null, HeadlessGame.FrameTime);
        game.Settle();

        press("Resign");

        // Quit gives up this game only, while QuitMatch further down gives up the whole match. The
        // click is followed by a wait for the decks.
        game.Input.Click(game.Find<Button>("Quit"));
        game.WaitForThreads(() => game.All<SidedeckReadyButton>().Count > 0, HeadlessGame.FrameTime, "the decks");
        game.Settle();

        // A card too few is no deck. With one of those beside it, it is.
        var deck = Finder.FindOrThrow<DeckEditScene>().Model;
        // Picks a card with four copies in the deck and one from the collection that the deck
        // lacks. Exchanging one copy gives 3 and 1, numbers by which the changed deck is
        // recognised later.
        var (own, other) = (deck.Deck.CardCounts.First(static card => card.Value == 4).Key, deck.GetCollectionViewModel().CollectionViewStacks.Counts
            .First(card => deck.Deck.CardCounts.GetValueOrDefault(card.Key) == 0).Key);
        Assert.True(deck.MoveFromDeck(own));
        press("Ready");
        game.WaitForThreads(() => game.Texts().Contains("This deck isn’t accepted"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Button>("RedButton"));
        game.Settle();
        // Puts one copy of the other card in the gap, so the deck has its old size and can be
        // accepted.
        Assert.True(deck.MoveToDeck(other));

        // The number is only seen for a moment, which must not be over when the press is.
        var line = Assert.Single(game.Server.Sessions).Misbehaviour;
        line.Silent = true;
        press("Ready");
        Assert.Contains("Change it again", game.Texts());

        // What is changed after that would be lost, had they not to say once more that they are ready.
        Assert.True(deck.MoveFromDeck(other) && deck.MoveToDeck(other));
        // Taking the card out and putting it back leaves the same deck, yet it counts as a change,
        // and one frame must be enough to withdraw the readiness.
        game.RunFrame();
        Assert.False(((ISideboardChoice)Selection.Get().CurrentChoice!).IsReady);
        // Clicks directly, because press() would also settle and might run past the moment in
        // which the number is seen.
        game.Input.Click(game.Find<Button>("Ready"));
        line.Silent = false;
        game.WaitForThreads(() => game.Texts().Contains("Game 2"), HeadlessGame.FrameTime, "the number of the second game");
        game.WaitForThreads(() => Selection.Get().CurrentChoice is IMulliganChoice && match is { GameNumber: 2, EndAnimating: false }, HeadlessGame.FrameTime);
        // The player gave up the first game, so the win is counted for the second player's
        // account.
        Assert.Equal(1, match.SidedeckData!.GetOne<WinLossData>().WinnerMap[match.Player2AccountID!]);

        // Whoever watches sees this game's deck, and what has left it since.
        var tracker = Finder.FindOrThrow<DeckTrackerProvider>();
        // Seven removed cards in all mean that the first hand has been drawn, so the tracker has
        // caught up with the second game.
        game.WaitForThreads(() => tracker.DeckList.Sum(static card => card.Card.RemovedCount) == 7, HeadlessGame.FrameTime, "the first hand");
        Assert.Equal((3, 1), (find(own), find(other)));

        // Notices keep clear of the opponent as in the first one.
        Assert.Equal(-370, ((RectTransform)game.Find<TransformAdjusterByScene>().Transform).AnchoredPosition.X);

        // Whoever comes back to the second game knows who has won the first one.
        line.EndAfter(0, cleanly: true);
        game.Server.SwitchFeature("leagues", open: true);
        game.WaitForThreads(() => game.All<PromptButtonRenderer>().Count > 0, HeadlessGame.FrameTime, "word of the lost session");
        game.Settle();
        game.Input.Click(game.All<PromptButtonRenderer>()[0].GetComponent<Button>()!);
        // Coming back brings a CurrentMatch that has to be looked up anew. The condition writes it
        // into the captured variable, so the checks below read the new one.
        game.WaitForThreads(
            () => Finder.TryFind(out match!) && match is { GameNumber: 2, InMatch: true } && game.All<MulliganControl>().Count > 0, HeadlessGame.FrameTime,
            "the second game");
        game.WaitForThreads(() => game.Find<Button>("Keep").Interactable, HeadlessGame.FrameTime, "the second hand");
        Assert.Equal(1, match.SidedeckData!.GetOne<WinLossData>().WinnerMap[match.Player2AccountID!]);
        game.Settle();
        game.Input.Click(game.Find<Button>("Keep"));
        game.WaitForThreads(() => Selection.Get().CurrentOffer is not null and not IMulliganChoice, HeadlessGame.FrameTime);
        game.Settle();

        // These two presses give up the whole match, so the result follows even though a third
        // game would have been possible.
        press("Resign");
        press("QuitMatch");
        game.WaitForThreads(() => game.Texts().Contains("Press anywhere to go on"), HeadlessGame.FrameTime);
        Assert.False(match.InMatch);

        // Reads how many copies the deck began with, not how many are left. Single throws unless
        // the card has exactly one entry.
        int? find(ArchetypeID card) => tracker.DeckList.Single(known => card.Equals(known.Card.ArchetypeId)).Card.InitialCount;

        void press(string button)
        {
            game.Input.Click(game.Find<Button>(button));
            game.Settle();
        }
    }

    /// <summary>
    /// Gives the name of the totem whose "Began" mark is active, or null if none is. Two marked
    /// totems make SingleOrDefault throw, so a mark left over from the game before fails the test.
    /// </summary>
    private static string? findBeginner(HeadlessGame game) =>
        game.All<GoFirstVisibilityController>().Where(static totem => totem.Transform.Find("Began")!.Object.ActiveSelf)
            .Select(static totem => totem.Object.Name).SingleOrDefault();
}
