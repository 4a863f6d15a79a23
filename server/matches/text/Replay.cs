using System.Text.Json.Nodes;
using vantrel.server.campaigns;
using vantrel.server.campaigns.guided;
using vantrel.server.cards;
using vantrel.server.cards.definitions;
using vantrel.server.content;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.live;
using vantrel.server.matches.records;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.matches.text;

/// <summary>Shows a match that was written down, or a new one.</summary>
internal static class Replay
{
    private static readonly TimeSpan thinks = TimeSpan.FromMilliseconds(200);

    /// <param name="written">Without any answers, the computer plays for both. It can also be the name of a guided match.</param>
    /// <exception cref="FormatException">It is no record of a match with these cards.</exception>
    public static void Print(string written, CardSet cards, Action<string> write)
    {
        if (ContentSet.Shipped.Get<OwnMatches>().Named(written) is GuidedMatch guided)
        {
            var end = Rehearsal.Play(guided, guided.Setup.Seed, new MatchText(write, "The player", guided.Opponent.Name), step => write($"    {step}"));
            write($"\n{end.Record}");
            return;
        }

        var record = MatchRecord.Parse(written, cards);
        var match = record.Repeat(new MatchText(write));

        if (record.Answers.Count == 0)
        {
            var computer = new Computer(thinks, record.Setup.Seed);

            while (match.Result is null)
            {
                var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
                match.Answer(decision.Seat, computer.Decide(match, decision));
            }

            write($"\n{match.Record}");
        }
        else
        {
            foreach (var decision in new[] { match.DecisionOf(0), match.DecisionOf(1) }.OfType<Decision>())
            {
                write($"\nPlayer {decision.Seat + 1} has to decide: {decision.Question}");
            }
        }
    }

    /// <summary>Shows what the client of one player is told, who has the first or the second deck.</summary>
    /// <inheritdoc cref="Print"/>
    public static void PrintTold(string written, int seat, CardSet cards, Action<string> write)
    {
        var text = new ToldText(new Definitions(cards).Texts, write);
        play(MatchRecord.Parse(written, cards), seat, text.Hear);
    }

    /// <summary>
    /// Writes the messages that tell the client of one player how a match stands after the last answer of its record, with texts in
    /// place of their keys: so a scene can show them without a server.
    /// </summary>
    /// <param name="fromTheBeginning">Rather writes all messages that led there.</param>
    /// <inheritdoc cref="Print"/>
    public static void PrintSent(string written, int seat, CardSet cards, Action<string> write, bool fromTheBeginning)
    {
        var texts = new Definitions(cards).Texts;
        var isOver = false;
        var table = play(MatchRecord.Parse(written, cards), seat, message =>
        {
            if (isOver != fromTheBeginning)
            {
                var sent = JsonNode.Parse(Json.Write(Envelope.Of(message)))!;
                read(sent, texts);
                write(sent.ToJsonString());
            }
        });
        isOver = true;
        table.Resume(seat, wasAway: true);
    }

    /// <param name="record">Without any answers, the computer plays for both.</param>
    /// <param name="seat">The player who hears of it.</param>
    /// <param name="hear">Gets each message to that player.</param>
    private static Table play(MatchRecord record, int seat, Action<object> hear)
    {
        var game = new Game(Guid.NewGuid(), [new(Guid.NewGuid(), "Ann", "0001"), new(Guid.NewGuid(), "Ben", "0002")]);
        var table = new Table(game, record, [.. Enumerable.Range(0, 2).Select(one => one == seat ? new Seat(one, game, hear) : null)]);
        var computer = new Computer(thinks, record.Setup.Seed);
        table.Begin();

        while (record.Answers.Count == 0 && table.Match.Result is null)
        {
            var decision = table.Match.DecisionOf(0) ?? table.Match.DecisionOf(1)!;
            table.Decide(decision.Seat, computer.Decide(table.Match, decision));
        }

        return table;
    }

    private static void read(JsonNode node, IReadOnlyDictionary<string, string> texts)
    {
        if (node is JsonObject text && text["id"] is JsonValue key && texts.TryGetValue(key.ToString(), out var words))
        {
            text["id"] = words;
        }

        foreach (var part in node is JsonObject thing ? thing.Select(member => member.Value) : node as JsonArray ?? [])
        {
            if (part is JsonObject or JsonArray)
            {
                read(part, texts);
            }
        }
    }
}
