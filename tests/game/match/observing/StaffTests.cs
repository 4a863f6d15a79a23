/*
 * Checks what staff see when they look at a match between others. The helper watch signs a staff
 * account in, starts the match of "annabel" on another thread, opens it for staff and then runs
 * the checks that the test hands over. Two flags tie the threads together: one says that the match
 * has reached its first question, the other lets the player go. The checks run while that player
 * still waits, so the match stands still on their side.
 */
using vantrel.cards.archetypes;
using vantrel.cards.face;
using vantrel.match.cards;
using vantrel.match.observing.staff;
using vantrel.match.state;
using vantrel.navigation;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.match.tests.observing;

public sealed class StaffTests
{
    [Fact]
    public void Staff_SeeBothFirstHands_AndOpenBothDecks() => watch("7 kindling high-water", static game =>
    {
        // The other player, whom the computer plays, has chosen at once.
        game.WaitForThreads(() => game.Texts().Contains("Kept"), HeadlessGame.FrameTime);
        var players = Finder.FindOrThrow<CurrentMatch>().AnimationEntities!;
        // A card counts only if its ArchID has a value, so a pile with even one unknown card falls
        // short of seven.
        Assert.All([players.Player1, players.Player2], static player => Assert.Equal(
            7, player.MulliganPile!.Children.Count(static card => card.GetAttribute(VantrelAttributes.ArchID).Value is not null)));

        game.WaitForThreads(() => game.Texts().Contains("annabel"), HeadlessGame.FrameTime);
        game.Settle();
        game.Input.Click(game.Find<Toggle>("SecondDeck"));
        game.Settle();
        Assert.Contains("The Frog Who Was King", game.Texts());

        // Pointing at a card there tells all about it.
        game.Input.MoveMouse(game.Input.PointOf(game.All<Text>().First(static text => text.Value == "The Frog Who Was King")));
        game.RunFrames(30);
        Assert.NotNull(Finder.FindOrThrow<MatchMOZ>().MozCard);

        // Nothing lies over the end of a game, and the next one of the match has all panels again.
        var match = Finder.FindOrThrow<CurrentMatch>();
        // The end and the next beginning are called directly on CurrentMatch, under the same game
        // ID, so the test needn't play a game through.
        match.StartEndingAnimation();
        game.Settle();
        Assert.DoesNotContain("The Frog Who Was King", game.Texts());
        match.GameStarted(match.GameID!, 2);
        game.Settle();
        Assert.Contains("The Frog Who Was King", game.Texts());
    });

    [Fact]
    public void OtherHand_ShowsWhatItsCardsCost() => watch("1 30x1.3;health=25 30x1.3;health=25;hand=1.7,1.9 1.begins", static game =>
    {
        game.WaitForThreads(() => game.Texts().Contains("annabel"), HeadlessGame.FrameTime);
        game.RunFrames(90);
        var card = AnimationMatchData.Find().Entities!.Player2.Hand!.Children[0];
        // Goes from the card in the match data to the view that shows it, since both hold the same
        // composition.
        var view = game.All<SubscriptionProvider>("Views").First(view => view.Data == card.Composition);
        var cost = view.Object.GetComponentInChildren<CostRenderer>()!;
        // The cost must lie within the height of the screen, though the rest of the card may reach
        // beyond it.
        Assert.InRange(game.Input.PointOf(cost).Y, 0, game.Host.Screen.Size.Y);

        // They see all of them, so that says nothing of what the players know.
        game.Input.MoveMouse(2, 2);
        // The mouse comes from the corner, so it really enters the card. The frames after it give
        // the pointing time to take effect.
        game.Input.MoveMouse(game.Input.PointOf(view));
        game.RunFrames(30);
        Assert.Same(card.Composition, Finder.FindOrThrow<MatchMOZ>().CurrentMOZTarget);
        Assert.DoesNotContain(L.LT("board.revealed"), game.Texts());
    });

    /// <summary>Lets staff look at a match of somebody else's.</summary>
    private static void watch(string match, Action<SignedInGame> look)
    {
        using var game = new SignedInGame("staff", nameof(VtrScenes.Landing));
        // Both are locals shared by two threads, and locals can't be declared volatile, hence
        // Volatile.Read and Volatile.Write. The player's thread writes the first, the test's
        // thread the second.
        var (hasBegun, isOver) = (false, false);
        var playing = Task.Run(() =>
        {
            using var player = new HeadlessPlayer(game.Server, "annabel");
            player.Begin(match);
            player.WaitForQuestion();
            Volatile.Write(ref hasBegun, true);
            player.WaitForThreads(() => Volatile.Read(ref isOver));
        });

        try
        {
            // If the player fails before the first question, the end of the task ends this wait as
            // well.
            game.WaitForThreads(() => Volatile.Read(ref hasBegun) || playing.IsCompleted);
            CommandUtil.Execute(new PlayAdminObserverGame("annabel"));
            look(game);
        }
        finally
        {
            // Done even when a check throws, or the player would wait on. The task must end before
            // the method does, because its client uses the server of the game that is disposed
            // there.
            Volatile.Write(ref isOver, true);
            game.WaitForThreads(() => playing.IsCompleted);
        }

        // A failure on the player's thread stays in the task and would otherwise go unnoticed.
        // When a check has thrown, this isn't reached and that error is the one reported.
        Assert.Null(playing.Exception);
    }
}
