using vantrel.server.cards;
using vantrel.server.matches.decisions;
using vantrel.server.matches.records;

namespace vantrel.server.matches.text;

/// <summary>Shows a match that was written down, or one by chance.</summary>
internal static class Replay
{
    /// <param name="written">Without any answers, chance plays for both.</param>
    /// <exception cref="FormatException">It is no record of a match with these cards.</exception>
    public static void Print(string written, CardSet cards, Action<string> write)
    {
        var record = MatchRecord.Parse(written, cards);
        var match = record.Repeat(new MatchText(write));

        if (record.Answers.Count == 0)
        {
            Chance.PlayOut(match, new Dice(record.Setup.Seed));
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
}
