/*
 * Tries the answers that the solver lists for the first decision of each shipped puzzle and
 * demands that a single one wins. Then instinct plays seat 0 against the solver and has to lose.
 */
using vantrel.server.campaigns.puzzles;
using vantrel.server.content;
using vantrel.server.matches;
using vantrel.server.matches.computer;
using vantrel.server.matches.decisions;

namespace vantrel.server.tests.campaigns;

public sealed class PuzzleTests
{
    public static TheoryData<string> Names => [.. ContentSet.Shipped.Get<Puzzles>().All.Select(static puzzle => puzzle.Name)];

    /// <summary>There is one good first move. To attack with everybody isn't it, and instinct doesn't find the way.</summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Puzzle_HasOneSolution(string name)
    {
        var (match, solver) = (Match.Begin(ContentSet.Shipped.Get<Puzzles>().All.Single(puzzle => puzzle.Name == name).Setup), new Solver());
        // The loop below plays on with the same match, so trying answers must leave it as it was.
        var solution = Assert.Single(Solver.AnswersTo(match, match.DecisionOf(0)!), answer => solver.WinsAfter(match, answer));
        Assert.NotEqual(Act.Attack, solution.Moves[0].Act);

        while (match.Result is null)
        {
            // Whichever seat has a decision answers next, seat 0 first.
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            match.Answer(decision.Seat, decision.Seat == 0 ? Instinct.Answer(match, decision) : solver.Decide(match, decision));
        }

        Assert.Equal(1, match.Result.Winner);
    }
}
