/*
 * Checks what the client writes to its session when the mouse enters and leaves a card of the
 * player's hand. Each test joins a match on the local server, moves the mouse and filters the
 * written messages by type, so their number and order count as well. An opponent's account is made
 * before Begin names it.
 */
using vantrel.match.messages;
using vantrel.match.state;
using vantrel.server;
using vrk.core.match.selection.messages;

namespace vantrel.match.tests.board;

public sealed class PlayerInteractionTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();

    public void Dispose() => server.Dispose();

    [Theory]
    [InlineData("ben", true)]
    [InlineData(null, false)]
    public void Opponent_HearsAtWhichCardThePlayerLooks_UnlessItIsAComputer(string? opponent, bool isTold)
    {
        using var game = new MatchClient(server, "ann", MatchClient.Board);

        if (opponent is not null)
        {
            server.MakeAccount(opponent, "secret", "returning-player");
        }

        // With a null opponent no account is made, and that is the case in which nothing may be
        // written.
        game.Begin("1 30x1.3;health=25;hand=1.7 30x1.3;health=25 1.begins", opponent);
        game.WaitForQuestion();
        var card = AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0];

        // The first way of the mouse only says that there is one.
        game.Input.MoveMouse(new Vector2(2, 2));
        game.Input.MoveMouse(game.Input.PointOf(game.All<SubscriptionProvider>("Views").First(view => view.Data == card.Composition)));
        game.RunFrames(30);
        game.Input.MoveMouse(new Vector2(2, 2));
        game.RunFrames(5);

        // Against "ben" there are two messages, the card's ID on entering and null on leaving.
        // Otherwise the list must be empty.
        Assert.Equal(isTold ? [card.EntityID, null] : [], game.Session.Written.OfType<PlayerInteractedWithEntity>().Select(static told => told.EntityID));
    }

    /// <summary>What they look at in the question is their own business.</summary>
    [Fact]
    public void Opponent_HearsThatThePlayerLooksAway_WhenAQuestionCoversTheBoard()
    {
        using var game = new MatchClient(server, "ann", MatchClient.Board);
        server.MakeAccount("ben", "secret", "returning-player");
        game.Begin("1 30x1.3;health=25;hand=1.7 30x1.3;health=25 1.begins", "ben");
        game.WaitForQuestion();
        var card = AnimationMatchData.Find().Entities!.Player1.Hand!.Children[0];
        game.Input.MoveMouse(new Vector2(2, 2));
        game.Input.MoveMouse(game.Input.PointOf(game.All<SubscriptionProvider>("Views").First(view => view.Data == card.Composition)));
        game.RunFrames(30);

        // The mouse stays on the card from here on, so the null below can only come from the new
        // question. The first offer is ended before the next one begins.
        game.Selection.EndOffer();
        game.Selection.BeginOffer(new CustomChoiceRequired { GameID = game.Current.GameID, Buttons = [new("actionButton.okay"), new("actionButton.skip")] });
        game.RunFrames(60);
        Assert.Equal([card.EntityID, null], game.Session.Written.OfType<PlayerInteractedWithEntity>().Select(static told => told.EntityID));
    }
}
