using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.tests.matches.live;

/// <summary>What players have begun to declare when their time is up. Ann has two units that can attack, Ben one that can block.</summary>
public sealed class TableTests
{
    private readonly Mirror[] clients = [new(), new()];
    private readonly Table table;
    private Dice dice = new(1);

    public TableTests()
    {
        var game = new Game(Guid.NewGuid(), [new(Guid.NewGuid(), "Ann", "0001"), new(Guid.NewGuid(), "Ben", "0002")]);
        var record = MatchRecord.Parse("1 30x1.1;play=1.10,1.10 30x1.4;play=1.43 1.begins", CardSet.Shipped);
        table = new Table(game, record, [.. clients.Select((client, seat) => new Seat(seat, game, message =>
            client.Hear(message.GetType().Name, JsonNode.Parse(Json.Write(message))!.AsObject())))]);
        table.Begin();
    }

    [Fact]
    public void DeclaredAttackers_AreTakenBack()
    {
        declare(0, clients[0].Find("card.1.10.name"), clients[0].Find("Ben"));
        Assert.Single(clients[1].Attacks);

        timeIsUp(0);

        // Ann's client has shown it by itself, so it has to hear it too.
        Assert.All(clients, client => Assert.Contains("ClearAttackEffect", client.Told));
        Assert.Empty(clients[1].Attacks);
        Assert.Equal(1, table.Match.Active);
    }

    [Fact]
    public void DeclaredBlocks_Stand()
    {
        table.Take(0, 1, (offer, _) => new([.. offer.Decision.Options.Select(option => new Move(option.Act, option.Source))]), namesOneFighter: false);
        declare(1, clients[1].Find("card.1.43.name"), clients[1].Find("card.1.10.name"));
        Assert.Contains("DefendEffect", clients[0].Told);

        timeIsUp(1);

        // One of two attackers with strength 3 comes through.
        Assert.Equal(22, table.Match.Players[1].Health);
        Assert.Contains("DefendEffect", clients[1].Told);
    }

    private void declare(int seat, string fighter, string opponent) => table.Declare(seat, Guid.Parse(fighter), Guid.Parse(opponent));

    private void timeIsUp(int seat) => table.DecideFor(seat, table.Match.DecisionOf(seat)!, ref dice);
}
