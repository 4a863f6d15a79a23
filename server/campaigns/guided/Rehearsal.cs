using vantrel.server.matches;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;

namespace vantrel.server.campaigns.guided;

/// <summary>Plays a guided match as a player does who follows what is said, and has no luck or skill but the computer's.</summary>
internal static class Rehearsal
{
    /// <summary>How much they try for a decision.</summary>
    private const int tries = 400;
    private const int mostTurns = 40;

    /// <param name="seed">For another course of the match.</param>
    /// <param name="witness">Hears of it.</param>
    /// <param name="tell">Gets what is said.</param>
    public static Match Play(GuidedMatch script, ulong seed, IWitness? witness = null, Action<Step>? tell = null)
    {
        var match = Match.Begin(script.Setup with { Seed = seed }, witness);
        var guide = new Guide(script, "", hasLost: false);
        var player = new Computer(TimeSpan.FromHours(1), seed) { MostTries = tries };
        var opponent = script.MakeOpponent(seed, TimeSpan.Zero);

        while (match.Result is null && match.Round < mostTurns)
        {
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;

            if (decision.Seat == 1)
            {
                match.Answer(1, opponent.Decide(match, decision));
                continue;
            }

            var step = guide.Next(match, decision);

            if (step is not null)
            {
                tell?.Invoke(step);
            }

            var answer = step?.MoveOf(match, decision) is { } only ? new Answer(only) : decide(match, decision, step, player);
            guide.Follow(match, answer);
            match.Answer(0, answer);
        }

        return match;
    }

    /// <summary>What they may not do they leave, and attack.</summary>
    private static Answer decide(Match match, Decision decision, Step? step, Computer player)
    {
        var answer = player.Decide(match, decision);
        var attack = new Answer([.. decision.Options.Where(static option => option.Act == Act.Attack)
            .Select(static option => new Move(Act.Attack, option.Source))]);
        return step?.Allows(match, decision, answer) != false ? answer : decision.Allows(attack) ? attack : Answer.Pass;
    }
}
