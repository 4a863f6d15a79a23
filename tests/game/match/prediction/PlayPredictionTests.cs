/*
 * Checks where a played card is seen while the server's answer is late, missing or a refusal. The
 * constructor starts a local server, brings a client to its first question and then silences the
 * line; tests that need answers open it again. Cards are dragged with the mouse, and their place
 * on screen is measured before and after some frames. The match data are compared as well, since a
 * card can lie on the table for the eye while it still belongs to the hand.
 */
using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.flow;
using vantrel.match.state;
using vantrel.server;
using vantrel.server.lines;
using vrk.core.match;
using vrk.core.match.selection.choices;
using vrk.core.rendering;
using vrk.core.rendering.animators;

namespace vantrel.match.tests.prediction;

/// <summary>What the player sees of a card between letting it go and the server's answer.</summary>
public sealed class PlayPredictionTests : IDisposable
{
    /// <summary>
    /// Started before the constructor's body runs, because the client made there connects to it.
    /// </summary>
    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;

    public PlayPredictionTests()
    {
        game = new MatchClient(server, "ann", MatchClient.Board);
        game.Begin("1 30x1.1;health=25;power=7x1.1;hand=1.8,1.11 30x1.3;play=1.31 1.begins");
        game.WaitForQuestion();
        // Only now, as the match couldn't have come to its first question without the server's
        // messages.
        line.Silent = true;
    }

    /// <summary>
    /// A point at half the width and 55 percent of the height: on a screen of 1000 by 800 it is
    /// (500, 440).
    /// </summary>
    private static Vector2 table => Engine.Current.Host.Screen.Size * new Vector2(0.5f, 0.55f);

    private static VantrelEntities match => AnimationMatchData.Find().Entities!;

    private Misbehaviour line => server.SessionOf("ann")!.Misbehaviour;

    /// <summary>
    /// The client goes first, while the server that it is connected to still runs.
    /// </summary>
    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData(CardTypes.Unit)]
    [InlineData(CardTypes.Spell)]
    public void PlayedCard_WaitsWhereItIsSeen_AndFliesOnFromThere(CardTypes type)
    {
        var card = find(type);
        play(card);
        // Taken right after the card is let go. Twenty frames later it may be at most 1 away from
        // here.
        var place = game.Input.PointOf(card);
        game.RunFrames(20);
        Assert.True(seen(card).Show);
        // Without an answer the match data stay as they were, and only the picture of the card has
        // moved.
        Assert.Equal(match.Player1.Hand, card.Parent);
        Assert.InRange((game.Input.PointOf(card) - place).Length(), 0, 1);

        // Hardly any time passes, or a card for which a busy machine answers late would go back to the hand.
        line.Silent = false;
        game.WaitForThreads(() => card.Parent != match.Player1.Hand, elapsed: 0.001);
        assertNoJump(card, place);
    }

    /// <summary>Either the server asks again what the player wants to play, or nothing comes from it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void RefusedCard_ReturnsToTheHand(bool isAskedAgain)
    {
        // The line itself is well. Otherwise the game would wait for it to come back, sooner or later as busy as the machine is.
        (line.Deaf, line.Silent) = (true, false);
        // The offer is kept before the card is played, so that it can be begun again below as if
        // the server had repeated its question.
        var (card, offer) = (find(CardTypes.Unit), game.Selection.OfferMessage!);
        var place = game.Input.PointOf(card);
        play(card);
        // After 20 frames the repeated question sends the card back. Without one, the card must
        // still lie on the table after 180 frames, and only then does the test wait for it to move
        // by itself.
        game.RunFrames(isAskedAgain ? 20 : 180);
        var played = game.Input.PointOf(card);
        Assert.True((played - place).Length() > 300);

        if (isAskedAgain)
        {
            game.Selection.BeginOffer(offer);
        }
        else
        {
            game.RunUntil(() => game.Input.PointOf(card) != played);
        }

        assertNoJump(card, played);
        game.RunFrames(30);
        // The card must be back at exactly its first place, and no animator may be left over from
        // its way.
        Assert.Equal(place, game.Input.PointOf(card));
        Assert.Empty(game.All<RenderAnimator>());
    }

    /// <summary>The server can't have refused it.</summary>
    [Fact]
    public void PlayedCard_StaysOnTheBoard_WhileTheLineIsBroken()
    {
        var card = find(CardTypes.Unit);
        play(card);
        game.RunFrames(20);
        var place = game.Input.PointOf(card);
        game.Session.IsLineBroken = true;
        // 600 frames, against the 180 after which the test of refused cards begins to wait for the
        // return. With a broken line the card must outlast them.
        game.RunFrames(20 * 30);
        game.Session.IsLineBroken = false;
        game.RunFrames(30);
        Assert.InRange((game.Input.PointOf(card) - place).Length(), 0, 1);
    }

    /// <summary>The server knows of a unit on the board before the player sees it come there.</summary>
    [Fact]
    public void UnitThatAttacksAtOnce_IsPlayedOnce()
    {
        var complaints = new List<string>();
        // Gathers the messages of all levels but Info, so a single warning fails the test at the
        // end.
        game.Engine.Journal.Written += entry => complaints.AddRange(entry.Level == LogLevel.Info ? [] : [entry.Message]);
        line.Silent = false;
        var card = find(CardTypes.Unit);
        // Something else is still being shown.
        Finder.FindOrThrow<MatchCommandQueue>().Enqueue(new DelayFor(Enumerable.Empty<object>().GetEnumerator(), 1));
        choose();
        // The server has accepted the card and asks the next question, while the delay in the
        // queue still keeps the card in the hand for the player.
        game.WaitForThreads(() => game.Selection.CurrentOffer is not null, elapsed: 0.001);
        Assert.Equal(match.Player1.Hand, card.Parent);
        choose();
        Assert.Empty(complaints);

        void choose()
        {
            // Answers until no offer is left. CurrentOffer is read again after each Advance, as
            // that may have finished the offer or brought another.
            for (var offer = game.Selection.CurrentOffer; offer is not null; offer = game.Selection.CurrentOffer)
            {
                if (offer.Current is IActionSelection action)
                {
                    action.Select(action.AvailableAbilities[0].ActionID!);
                }
                else if (offer.Current is IEntityListSelection choice)
                {
                    // Prefers the tested card wherever it can be chosen, so the first call plays
                    // it and the second can use it again. Elsewhere the first choice is taken,
                    // such as for a target.
                    choice.Select(choice.AvailableSelections.Contains(card.EntityID) ? card.EntityID : choice.AvailableSelections[0]);
                }

                offer.Advance();
            }
        }
    }

    /// <summary>A card that is thrown glides on.</summary>
    [Fact]
    public void ThrownCard_GlidesOn()
    {
        var card = find(CardTypes.Unit);
        game.Input.MoveMouse(game.Input.PointOf(card));
        game.Host.Devices.Press(PointerButton.Left);

        // Each step goes i tenths of the way from where the card is now to the table, so the mouse
        // speeds up and the tenth step lands on the table itself. No frame runs between that step
        // and the release, so the card is let go in full motion.
        for (var i = 1; i <= 10; i++)
        {
            game.RunFrame();
            game.Host.Devices.MoveMouse(Vector2.Lerp(game.Input.PointOf(card), table, i / 10f));
        }

        game.Host.Devices.Release(PointerButton.Left);
        game.RunFrame();
        var place = game.Input.PointOf(card);
        game.RunFrames(30);
        // The mouse rests after the release, so the 5 to 100 by which Y must grow come from the
        // card's own motion.
        Assert.InRange(game.Input.PointOf(card).Y - place.Y, 5, 100);
    }

    /// <summary>
    /// A unit is dropped on the table, any other card on the opponent.
    /// </summary>
    private void play(EntityComponent card) =>
        game.Input.Drag(
            game.Input.PointOf(card), card.TryGetOne<CardTypeData>()!.CardType == CardTypes.Unit ? table : game.Input.PointOf(match.Player2.Player!));

    /// <summary>
    /// Compares ten times, first with the given place before any frame has run. The place is then
    /// moved along, so 110 limits the step of one frame and not the whole way, which may add up to
    /// 1100.
    /// </summary>
    private void assertNoJump(EntityComponent card, Vector2 place)
    {
        for (var i = 0; i < 10; i++)
        {
            Assert.InRange((game.Input.PointOf(card) - place).Length(), 0, 110);
            place = game.Input.PointOf(card);
            game.RunFrame(HeadlessGame.FrameTime);
        }
    }

    /// <summary>
    /// Single throws unless the hand holds exactly one card of the type, so the setup must keep to
    /// that.
    /// </summary>
    private static EntityComponent find(CardTypes type) =>
        match.Player1.Hand!.Children.Single(card => card.TryGetOne<CardTypeData>()?.CardType == type);

    /// <summary>
    /// Asks the renderer and not the match data, so it tells what is really drawn.
    /// </summary>
    private static VisibilityConfiguration seen(EntityComponent entity) => Finder.FindOrThrow<RendererManager>().GetCards(int.MaxValue)[entity.Composition!];
}
