using System.Text.Json.Nodes;
using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.wire;
using vrk.testing;

namespace vantrel.server.tests.matches.live;

/// <summary>What players have begun to declare when their time is up. Ann has two units that can attack, Ben one that can block.</summary>
public sealed class TableTests
{
    private Mirror[] clients = [];
    private readonly StoppedClock time = new();
    private Table table = null!;
    private Seat[] seats = [];
    private Dice dice = new(1);

    public TableTests() => begin("1 30x1.1;play=1.10,1.10 30x1.4;play=1.43 1.begins");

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

    /// <summary>They have all the time of their turn for it, and no more, however often they go back.</summary>
    [Fact]
    public void WhomAllAttack_IsAskedWithinTheTurn()
    {
        begin("1 30x1.1;play=1.10,1.10 30x1.4;play=2.4 1.begins");
        var (attacker, enemy) = (clients[0].Find("card.1.10.name"), clients[0].Find("Ben"));

        for (var seconds = 70; seconds >= 10; seconds -= 20)
        {
            declare(0, attacker, enemy);
            time.Moved += TimeSpan.FromSeconds(10);
            attackWithAll();
            Assert.Equal(Question.AttackTarget, table.Match.DecisionOf(0)!.Question);
            time.Moved += TimeSpan.FromSeconds(10);
            Assert.Equal(TimeSpan.FromSeconds(seconds), seats[0].Clock!.EndsAt - time.GetUtcNow());

            // Ann has thought of something better. Ben sees that it is still open.
            table.Decide(0, Answer.Pass);
            Assert.Equal((Question.Main, 1), (table.Match.DecisionOf(0)!.Question, clients[1].Attacks.Count));
            Assert.Equal("MultipleSelectionWithTargetsRequired", clients[0].Offer!.Value.Name);
        }

        timeIsUp(0);
        Assert.Empty(clients[1].Attacks);
        Assert.Equal(1, table.Match.Active);
    }

    /// <summary>Clients pass by themselves where nothing is worth doing, also while nobody looks.</summary>
    [Fact]
    public void WhoeverHasLetASpellPass_CanSeeItOnceMore()
    {
        begin("1 30x1.1;hand=1.11;power=2x1.1 30x1.1;hand=1.11;power=2x1.1 1.begins");

        while (table.Match.Round < 3)
        {
            table.Decide((table.Match.DecisionOf(0) ?? table.Match.DecisionOf(1))!.Seat, Answer.Pass);
        }

        var spell = table.Match.DecisionOf(0)!.Options.First(option => table.Match.CardOf(option.Source).IsSpell);
        table.Decide(0, new(new Move(Act.Play, spell.Source, Entity.Player(1))));
        table.Decide(1, Answer.Pass);
        table.Replay(1);
        Assert.Contains("VantrelPushStackDisplay", clients[1].Past!.Told);
    }

    private void begin(string record)
    {
        var game = new Game(Guid.NewGuid(), [new(Guid.NewGuid(), "Ann", "0001"), new(Guid.NewGuid(), "Ben", "0002")]);
        var settings = new LocalServerSettings { Time = time, TurnTime = TimeSpan.FromSeconds(90), AnswerTime = TimeSpan.FromSeconds(30) };
        clients = [new(), new()];
        seats = [.. clients.Select((client, seat) =>
            new Seat(seat, game, message => client.Hear(message.GetType().Name, JsonNode.Parse(Json.Write(message))!.AsObject()))
            {
                Clock = new Clock(Guid.NewGuid(), settings),
            })];
        table = new Table(game, MatchRecord.Parse(record, CardSet.Shipped), seats) { Time = time };
        table.Begin();
    }

    private void attackWithAll() => table.Decide(0, new(
        [.. table.Match.DecisionOf(0)!.Options.Where(static option => option.Act == Act.Attack).Select(static option => new Move(Act.Attack, option.Source))]));

    private void declare(int seat, string fighter, string opponent) => table.Declare(seat, Guid.Parse(fighter), Guid.Parse(opponent));

    private void timeIsUp(int seat) => table.DecideFor(seat, table.Match.DecisionOf(seat)!, ref dice);
}
