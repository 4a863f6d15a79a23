/*
 * Begins matches on a local server with decks of several sizes and counts the sheets under the top
 * card of the pile. Each case gets a server and a client of its own, and the client, which is
 * built on the server, goes first when they are disposed. The deck size travels in the text given
 * to Begin, and positions are read once a question has come and 60 frames have passed.
 */
using vantrel.cards.render;
using vantrel.server;
using vrk.engine.drawing;

namespace vantrel.match.tests.board;

public sealed class DeckPileTests : IDisposable
{
    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;

    public DeckPileTests() => game = new MatchClient(server, "ann", MatchClient.Board);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    /// <summary>Some sheets stand for the cards below the top one. A sheet above it would hide its picture.</summary>
    [Theory]
    [InlineData(5, 0)]
    [InlineData(12, 1)]
    [InlineData(20, 2)]
    [InlineData(26, 3)]
    [InlineData(33, 4)]
    [InlineData(60, 5)]
    public void TopCardOfADeck_LiesAboveItsSheets(int cards, int sheets)
    {
        game.Begin($"1 {cards}x1.1;health=25;hand=1.1 30x1.3 1.begins");
        game.WaitForQuestion();
        game.RunFrames(60);
        // Single fails unless exactly one card back lies there, so no other card back may come to
        // rest at such an X and Z.
        var top = game.All<CardBackPropertyBlock>().Select(static card => card.Transform.Position).Single(static place => place is { X: > 6, Z: < 0 });
        var edges = game.All<Panel>()
            .Where(static panel => panel.Object is { Name: "PileSheet", ActiveInHierarchy: true })
            .Select(static sheet => sheet.Transform.Position)
            .Where(static place => place.Z < 0)
            .ToArray();

        Assert.Equal(sheets, edges.Length);
        Assert.All(edges, edge => Assert.True(edge.Y < top.Y));
    }
}
