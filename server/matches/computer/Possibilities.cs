/*
 * Lists candidate answers one by one, so a caller may stop at any time. Of gives the starting
 * points, with targets chosen by Gains; Near changes a given answer in one place, and calling it
 * again on its results reaches combinations that Of leaves out. Near passes on only what the
 * decision allows.
 */
using vantrel.server.matches.decisions;

namespace vantrel.server.matches.computer;

/// <summary>What is worth trying of all that is allowed.</summary>
internal static class Possibilities
{
    /// <summary>Each thing by itself, with the targets that seem best, or nothing.</summary>
    public static IEnumerable<Answer> Of(Match match, Decision decision)
    {
        var gains = new Gains(match, decision);

        if (decision.CanPass)
        {
            yield return Answer.Pass;
        }

        // Of several copies of a card one is enough.
        foreach (var option in decision.Options.DistinctBy(one => one.Act == Act.Play ? match.CardOf(one.Source).Plain : (object)one))
        {
            if (option.Act is not (Act.Attack or Act.Block))
            {
                yield return new(gains.Best(option).Move);
            }
        }

        // Starts from the forced blocks; if there are none, this gives each attack or block by
        // itself.
        foreach (var fighter in Near(decision, new(decision.LeastBlocks)))
        {
            yield return fighter;
        }

        // Attacking with all is many single changes away from the answers above, so it is offered
        // directly.
        if (decision.Options.Where(option => option.Act == Act.Attack).Select(option => new Move(Act.Attack, option.Source)).ToArray() is { Length: > 0 } all)
        {
            yield return new(all);
        }
    }

    /// <summary>All that is allowed and differs in one target, or in one attacker or blocker.</summary>
    public static IEnumerable<Answer> Near(Decision decision, Answer answer) => (answer.Moves switch
    {
        [{ Act: not (Act.Attack or Act.Block) } move] => otherTargets(decision, move),
        var moves => decision.Options.Where(option => option.Act is Act.Attack or Act.Block).SelectMany(option => otherFighters(moves, option)),
    }).Where(decision.Allows);

    private static IEnumerable<Answer> otherTargets(Decision decision, Move move)
    {
        // One entry for each target: a step for 2 and a step for 1 give three, and entry i belongs
        // to move.Targets[i]. So the move must hold all its targets in the order of the steps, as
        // Gains.Best adds them.
        var steps = decision.Options.First(option => option.Allows(move)).Steps.SelectMany(step => Enumerable.Repeat(step, step.Count)).ToArray();

        for (var i = 0; i < steps.Length; i++)
        {
            foreach (var target in steps[i].From)
            {
                if (target != move.Targets[i])
                {
                    // Copied, because the other variants still start from the unchanged targets.
                    Entity[] targets = [.. move.Targets];
                    targets[i] = target;
                    yield return new(move with { Targets = targets });
                }
            }
        }
    }

    private static IEnumerable<Answer> otherFighters(IReadOnlyList<Move> moves, Option option)
    {
        // Null if this unit does nothing yet; then the moves of the others are all there are.
        var before = moves.FirstOrDefault(move => move.Source == option.Source);
        var others = moves.Where(move => move != before).ToArray();

        if (before is not null)
        {
            // The same answer without this unit.
            yield return others.Length == 0 ? Answer.Pass : new(others);
        }

        if (option.Act == Act.Attack && before is null)
        {
            yield return new([.. others, new Move(Act.Attack, option.Source)]);
        }
        else if (option.Act == Act.Block)
        {
            // If a blocker stops X and could stop Y, this gives only Y, as X is the answer already
            // at hand. An idle blocker is tried on each attacker.
            foreach (var attacker in option.Steps[0].From)
            {
                if (before?.Targets[0] != attacker)
                {
                    yield return new([.. others, new Move(Act.Block, option.Source, attacker)]);
                }
            }
        }
    }
}
