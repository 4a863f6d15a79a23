using vantrel.cards.archetypes;
using vantrel.match.observing.staff;
using vantrel.match.state;
using vantrel.navigation;
using vrk.engine.ui;

namespace vantrel.match.tests.observing;

public sealed class StaffTests
{
    [Fact]
    public void Staff_SeeBothFirstHands_AndOpenBothDecks()
    {
        using var game = new SignedInGame("staff", nameof(VtrScenes.Landing));
        var (hasBegun, isOver) = (false, false);
        var playing = Task.Run(() =>
        {
            using var player = new HeadlessPlayer(game.Server, "annabel");
            player.Begin("7 kindling high-water");
            player.WaitForQuestion();
            Volatile.Write(ref hasBegun, true);
            player.WaitForThreads(() => Volatile.Read(ref isOver));
        });

        try
        {
            game.WaitForThreads(() => Volatile.Read(ref hasBegun) || playing.IsCompleted);
            CommandUtil.Execute(new PlayAdminObserverGame("annabel"));

            // The other player, whom the computer plays, has chosen at once.
            game.WaitForThreads(() => game.Texts().Contains("Kept"), HeadlessGame.FrameTime);
            var players = Finder.FindOrThrow<CurrentMatch>().AnimationEntities!;
            Assert.All([players.Player1, players.Player2], static player => Assert.Equal(
                7, player.MulliganPile!.Children.Count(static card => card.GetAttribute(VantrelAttributes.ArchID).Value is not null)));

            game.WaitForThreads(() => game.Texts().Contains("annabel"), HeadlessGame.FrameTime);
            game.Settle();
            game.Input.Click(game.Find<Toggle>("SecondDeck"));
            game.Settle();
            Assert.Contains("The Frog Who Was King", game.Texts());

            // Nothing lies over the end of a game, and the next one of the match has all panels again.
            var match = Finder.FindOrThrow<CurrentMatch>();
            match.StartEndingAnimation();
            game.Settle();
            Assert.DoesNotContain("The Frog Who Was King", game.Texts());
            match.GameStarted(match.GameID!, 2);
            game.Settle();
            Assert.Contains("The Frog Who Was King", game.Texts());
        }
        finally
        {
            Volatile.Write(ref isOver, true);
            game.WaitForThreads(() => playing.IsCompleted);
        }

        Assert.Null(playing.Exception);
    }
}
