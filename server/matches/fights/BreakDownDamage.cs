/*
 * Settles the order in which blockers are damaged, one question at a time. Each answer is added to
 * the attack's Order and the step runs again, until no attacker has a choice left.
 */
using vantrel.server.matches.decisions;

namespace vantrel.server.matches.fights;

/// <summary>The attacker's player picks one of several blockers after the other: each takes what kills it, the last one the rest.</summary>
internal sealed record BreakDownDamage : Step
{
    public override void Do(Match match)
    {
        var attack = match.Attack!;

        foreach (var attacker in attack.Attackers)
        {
            List<Entity> blockers = [.. attack.BlockersOf(attacker)];
            var settled = blockers.Count(attack.Order.Contains);
            // With 5 damage against blockers of 2, 2 and 4 health, choosing the first leaves 3 and
            // a second question. Choosing the other 2 leaves 1 for the last blocker, without a
            // question.
            var left = match.DamageBy(attacker) - blockers.Take(settled).Sum(blocker => match.DamageToKill(attacker, blocker));

            // A single unsettled blocker takes the rest anyway, and without damage left the order
            // doesn't matter.
            if (blockers.Count - settled > 1 && left > 0)
            {
                var next = new Option(Act.Choose, attacker, new TargetStep(blockers[settled..]));
                match.Ask(this, new Decision(match.Active, Question.DamageBreakdown, [next]) { Source = attacker, Amount = left });
                return;
            }
        }
    }

    public override void Answered(Match match, Decision decision, Answer answer)
    {
        match.Attack = match.Attack! with { Order = [.. match.Attack.Order, answer.Moves[0].Targets[0]] };
        match.Do(this);
    }
}
