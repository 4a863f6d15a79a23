using vantrel.server.matches.decisions;

namespace vantrel.server.matches.computer;

/// <summary>
/// Plays as well as it can. It tries what is allowed on copies of the match, each of which is as things may be for all that it
/// knows, and lets both players go on by instinct until its next turn.
/// </summary>
/// <param name="thinks">How long for each decision, more or less. Without any time it follows its instinct.</param>
internal sealed class Computer(TimeSpan thinks, ulong seed)
{
    private const int mostWorlds = 64;
    private const int fewestWorlds = 4;
    private const int turnsAhead = 2;

    private Dice dice = new(seed);

    public Answer Decide(Match match, Decision decision)
    {
        var best = Instinct.Answer(match, decision);

        // What comes of another first hand is too far away to be foreseen.
        if (decision.Question == Question.Redraw || thinks == TimeSpan.Zero)
        {
            return best;
        }

        var since = TimeProvider.System.GetTimestamp();
        best = race([best, .. Possibilities.Of(match, decision)]);
        Answer before;

        do
        {
            before = best;
            best = race([best, .. Possibilities.Near(decision, best)]);
        }
        while (best != before);

        return best;

        // All are tried in the same worlds. The worse half is given up again and again.
        Answer race(IReadOnlyList<Answer> answers)
        {
            List<(Answer Answer, double Score)> left = [.. answers.Select(answer => (answer, 0.0))];

            for (var world = 1; left.Count > 1 && world <= mostWorlds; world++)
            {
                var imagined = match.Imagine(decision.Seat, (ulong)dice.Roll(int.MaxValue));
                var tried = new List<(Answer Answer, double Score)>();

                foreach (var (answer, score) in left)
                {
                    if (TimeProvider.System.GetElapsedTime(since) > thinks)
                    {
                        return (world == 1 && tried.Count > 0 ? tried : left).MaxBy(one => one.Score).Answer;
                    }

                    tried.Add((answer, score + foresee(imagined.Copy(), decision.Seat, answer)));
                }

                left = world >= fewestWorlds && int.IsPow2(world) ? [.. tried.OrderByDescending(one => one.Score).Take((tried.Count + 1) / 2)] : tried;
            }

            return left.MaxBy(one => one.Score).Answer;
        }
    }

    /// <summary>How things may stand for the player after this answer.</summary>
    private static double foresee(Match match, int seat, Answer answer)
    {
        var end = match.Round + turnsAhead;
        match.Answer(seat, answer);

        while (match.Result is null && match.Round < end)
        {
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            match.Answer(decision.Seat, Instinct.Answer(match, decision));
        }

        return Worth.Of(match, seat);
    }
}
