/*
 * Picks random answers out of what a Decision offers, which is enough to play a match to its end.
 * Answer rolls for the kind of answer, and attack, block and pick fill it in with further rolls.
 * The same Dice go by reference through all of them, so that each roll follows on the last.
 */
namespace vantrel.server.matches.decisions;

/// <summary>Decides by chance among all that is allowed.</summary>
internal static class Chance
{
    public static Answer Answer(Decision decision, ref Dice dice)
    {
        // All attackers or blockers together are one of the possibilities.
        var together = decision.Options.Where(option => option.Act is Act.Attack or Act.Block).ToList();
        var single = decision.Options.Where(option => option.Act is not (Act.Attack or Act.Block)).ToList();
        // With three single options, attackers and leave to pass it rolls among five: 0 to 2 are
        // the single ones, 3 attacks, 4 passes. Without attackers or blockers, 3 passes.
        var roll = dice.Roll(single.Count + (together.Count > 0 ? 1 : 0) + (decision.CanPass ? 1 : 0));

        return roll < single.Count ? new(pick(single[roll], ref dice))
            : roll > single.Count || together.Count == 0 ? decisions.Answer.Pass
            : together[0].Act == Act.Attack ? attack(decision, together, ref dice)
            : block(decision, together, ref dice);
    }

    /// <summary>Decides for both players until the match is over.</summary>
    public static void PlayOut(Match match, Dice dice)
    {
        while (match.Result is null)
        {
            var decision = match.DecisionOf(0) ?? match.DecisionOf(1)!;
            match.Answer(decision.Seat, Answer(decision, ref dice));
        }
    }

    private static Answer attack(Decision decision, List<Option> attackers, ref Dice dice)
    {
        var moves = new List<Move>();

        foreach (var attacker in attackers)
        {
            // Those that must attack join without a roll, or Decision.Allows would refuse the
            // answer.
            if (decision.MustAttack.Contains(attacker.Source) || dice.Roll(2) == 0)
            {
                moves.Add(new Move(Act.Attack, attacker.Source));
            }
        }

        // An answer without moves would be a pass, so one attacker goes at least.
        return new(moves.Count > 0 ? [.. moves] : [new Move(Act.Attack, dice.Pick(attackers).Source)]);
    }

    private static Answer block(Decision decision, List<Option> blockers, ref Dice dice)
    {
        // Starting from the least blocks keeps enough taunting attackers blocked; their blockers
        // are skipped below, as each may block once only.
        var moves = new List<Move>(decision.LeastBlocks);

        foreach (var blocker in blockers)
        {
            if (!moves.Exists(move => move.Source == blocker.Source) && dice.Roll(2) == 0)
            {
                moves.Add(pick(blocker, ref dice));
            }
        }

        return new(moves.Count > 0 ? [.. moves] : [pick(dice.Pick(blockers), ref dice)]);
    }

    private static Move pick(Option option, ref Dice dice)
    {
        var targets = new List<Entity>();

        foreach (var step in option.Steps)
        {
            // A copy, from which chosen ones are removed, since a step's targets must differ.
            List<Entity> from = [.. step.From];

            for (var i = 0; i < step.Count; i++)
            {
                var chosen = dice.Pick(from);
                from.Remove(chosen);
                targets.Add(chosen);
            }
        }

        return new Move(option.Act, option.Source, option.Number, targets);
    }
}
