using System.Text.Json.Nodes;
using vantrel.server.matches;
using vantrel.server.matches.happenings;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.tests.matches.live;

/// <summary>The clients of both players, who only watch, and somebody else who hears the same.</summary>
internal sealed class Onlookers(IWitness other) : IWitness
{
    private readonly Telling[] tellings = new Telling[2];

    public Mirror[] Clients { get; } = [new(), new()];

    public void Hear(Match match, Happening happening)
    {
        other.Hear(match, happening);

        for (var seat = 0; seat < 2; seat++)
        {
            var client = Clients[seat];
            tellings[seat] ??= newTelling(seat, message => client.Hear(message.GetType().Name, written(message)));
            tellings[seat].Hear(match, happening);
        }
    }

    /// <summary>The spells that wait, from the bottom, as the first player is told who comes back now.</summary>
    public IEnumerable<string> DescribeStack(Match match) =>
        tellings[0].State(match).CurrentStackVFX.Keys.Select(card => match.CardOf(tellings[0].Knowledge.Find(card)).Card.Name);

    /// <summary>Whether both know as much as somebody who comes new.</summary>
    public void Check(Match match)
    {
        for (var seat = 0; seat < 2; seat++)
        {
            // As an offer does.
            tellings[seat].CatchUp(match);
            Assert.Equal(Mirror.Describe(written(newTelling(seat, _ => { }).State(match))), Clients[seat].Describe());
        }
    }

    private static Telling newTelling(int seat, Action<object> send) =>
        new(seat, new Game(Guid.NewGuid(), [new(new Guid(1, 0, 0, new byte[8]), "Ann", "0001"), new(new Guid(2, 0, 0, new byte[8]), "Ben", "0002")]), send);

    private static JsonObject written(object message) => JsonNode.Parse(Json.Write(message))!.AsObject();
}
