/*
 * Lets each remaining attacker exchange damage with its blockers or with the attack's target, then
 * clears the attack.
 */
using vantrel.server.matches.happenings;

namespace vantrel.server.matches.fights;

/// <summary>All fights of an attack at once, and its end.</summary>
internal sealed record FightOut : Step
{
    public override void Do(Match match)
    {
        var attack = match.Attack!;

        if (attack.Attackers.Count > 0)
        {
            match.Enter(Phase.Fight);
            match.Report?.Tell(new Fights());

            foreach (var attacker in attack.Attackers)
            {
                // Asks Blocked, not Blocks: an attacker whose blockers are all gone has no
                // targets, and hits the attack's target only with Overwhelm.
                if (attack.Blocked.Contains(attacker))
                {
                    match.Exchange(attacker, [.. attack.BlockersOf(attacker)], attack.Target);
                }
                else
                {
                    match.Exchange(attacker, [attack.Target], spill: Entity.None);
                }
            }

            match.Report?.Tell(Over.Instance);
        }

        // Done even if no attacker is left; from here on LeaveFight does nothing.
        match.Attack = null;
        match.Report?.Tell(new AttackOver());
    }
}
