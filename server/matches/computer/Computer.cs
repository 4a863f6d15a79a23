using vantrel.server.matches.decisions;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>
/// Plays as well as it can. It tries what is allowed on copies of the match, each of which is as things may be for all that it
/// knows, and lets both players go on by instinct until its next turn.
/// </summary>
/// <param name="thinks">How long for each decision, more or less. Without any time it follows its instinct.</param>
/// <param name="overlooks">How many of a hundred things it overlooks, as <see cref="Oversight"/> tells.</param>
internal sealed class Computer(TimeSpan thinks, ulong seed, int overlooks = 0) : IPlayer
{
    private const int mostWorlds = 64;
    private const int fewestWorlds = 4;
    private const int turnsAhead = 2;
    private const int farAhead = 20;
    private const int aheadWithoutAScratch = 5;
    private const double forEachLacking = 5;

    private readonly Oversight oversight = new(overlooks, ~seed);
    private Dice dice = new(seed);

    /// <summary>
    /// Whether it overlooks nothing while its opponent is far ahead, or ahead and still unhurt: so few win without having been in danger.
    /// </summary>
    public bool KeepsItClose { get; init; }

    /// <summary>Whether it overlooks even the block that would save its life, as opponents do who are there to be beaten. Others notice that.</summary>
    public bool LetsItselfBeKilled { get; init; }

    /// <summary>How much it tries for a decision: whoever measures it that way finds the same on a busy machine.</summary>
    public int MostTries { get; init; } = int.MaxValue;

    public Answer Decide(Match match, Decision decision)
    {
        var best = Instinct.Answer(match, decision);

        if (overlooks > 0 && !(KeepsItClose && isLosing(match, decision.Seat)) && oversight.Of(match, decision, best) is { } mistake
            && (LetsItselfBeKilled || !Oversight.IsFatal(match, decision, mistake)))
        {
            return mistake;
        }

        // What comes of another first hand is too far away to be foreseen.
        if (decision.Question == Question.Redraw || thinks == TimeSpan.Zero)
        {
            return best;
        }

        // Power that is left over is lost. By trying alone they would often wait for a better moment, which doesn't come.
        var player = match.Players[decision.Seat];
        var hasToSpend = decision.Question == Question.Main && best.Moves is [{ Act: Act.Play }] && 2 * player.Power >= player.MaxPower;
        var tries = 0;
        var since = TimeProvider.System.GetTimestamp();
        best = race([best, .. Possibilities.Of(match, decision)]);
        Answer before;

        do
        {
            before = best;
            best = race([best, .. Possibilities.Near(decision, best)]);
        }
        while (best != before);

        return decision.Question != Question.Main || best.Moves is [{ Act: not Act.Attack }, ..] ? best : Instinct.WithUnopposed(match, decision, best);

        // All are tried in the same worlds. The worse half is given up again and again.
        Answer race(IReadOnlyList<Answer> answers)
        {
            // What the instinct adds to a good play can be worse than to leave it at that.
            var left = answers.Where(answer => !hasToSpend || answer.Moves.Count > 0).Select(answer => new Try(answer, EndsTurn: false)).ToList();
            left.AddRange(answers.Where(answer => decision.Question == Question.Main && answer.Moves.Count > 0)
                .Select(answer => new Try(answer, EndsTurn: true)));

            for (var world = 1; left.Count > 1 && world <= mostWorlds; world++)
            {
                var imagined = match.Imagine(decision.Seat, (ulong)dice.Roll(int.MaxValue));
                var tried = new List<Try>();

                foreach (var one in left)
                {
                    if (tries++ >= MostTries || TimeProvider.System.GetElapsedTime(since) > thinks)
                    {
                        return (world == 1 && tried.Count > 0 ? tried : left).MaxBy(best => best.Score)!.Answer;
                    }

                    tried.Add(one with { Score = one.Score + foresee(imagined.Copy(), decision.Seat, one) });
                }

                left = world >= fewestWorlds && int.IsPow2(world) ? [.. tried.OrderByDescending(one => one.Score).Take((tried.Count + 1) / 2)] : tried;
            }

            return left.MaxBy(one => one.Score)!.Answer;
        }
    }

    private static bool isLosing(Match match, int seat) => match.Players[1 - seat].Health is var enemy
        && enemy > match.Players[seat].Health + (enemy >= Player.FirstHealth ? aheadWithoutAScratch : farAhead);

    /// <summary>How things may stand for the player after this.</summary>
    private static double foresee(Match match, int seat, Try tried)
    {
        var now = match.Round;
        var more = 0;
        match.Answer(seat, tried.Answer);

        for (; match.Result is null && match.Round < now + turnsAhead; more++)
        {
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            var isEnough = tried.EndsTurn && match.Round == now && decision.Question == Question.Main;
            match.Answer(decision.Seat, isEnough ? Answer.Pass : Instinct.Answer(match, decision));
        }

        return match.Result?.Winner is not { } winner ? Worth.Of(match, seat)

            // Nobody toys with an opponent whom they have beaten.
            : winner == seat ? 2 * Worth.Victory - more

            // It can have foreseen wrongly, so it lives as long as it can, and lacks as little as it can of what would have saved it.
            : Math.Clamp(forEachLacking * match.Players[seat].Health, -Worth.Victory, 0) - (1 + now + turnsAhead - match.Round) * Worth.Victory;
    }

    /// <param name="EndsTurn">Whether the player does nothing more in this turn.</param>
    private sealed record Try(Answer Answer, bool EndsTurn, double Score = 0);
}
