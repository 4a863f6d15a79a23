/*
 * Lists the attacks open to the active player and tells which units may not stay out. AddAttacks
 * first gathers the enemy units, as both Killer and the relic weapon aim at them, then goes
 * through the player's own units and last the weapon. The common attack, Killer and the weapon
 * each have their own limit, so using one need not use up the others.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.decisions;
using vantrel.server.matches.state;

namespace vantrel.server.matches.fights;

/// <summary>Who can attack in the main phase.</summary>
internal static class Attacking
{
    /// <summary>Units that attack, units with Killer, and the player with a relic weapon.</summary>
    /// <returns>The units that must attack.</returns>
    public static IReadOnlyList<Entity> AddAttacks(this Match match, List<Option> options)
    {
        var forced = new List<Entity>();
        var enemies = new List<Entity>();

        foreach (var unit in match.InPlay)
        {
            if (unit.IsUnit && unit.Owner != match.Active)
            {
                enemies.Add(unit.Entity);
            }
        }

        foreach (var unit in match.InPlay)
        {
            if (unit.Owner != match.Active || !canAttack(unit))
            {
                continue;
            }

            // DeclareAttack sets this flag for the whole match, while Killer only marks its own
            // unit. After a Killer fight the other units can still attack together.
            if (!match.HasAttacked)
            {
                options.Add(new Option(Act.Attack, unit.Entity));

                if (unit.Keywords.Has(Keywords.Reckless))
                {
                    forced.Add(unit.Entity);
                }
            }

            // Outside the check above, so a unit that stayed out of the common attack can still
            // use Killer after it.
            if (unit.CanUse(Keywords.Killer) && enemies.Count > 0)
            {
                options.Add(new Option(Act.Killer, unit.Entity, new TargetStep(enemies)));
            }
        }

        var player = match.Players[match.Active];

        if (!player.HasUsedRelicWeapon && match.RelicWeaponOf(player.Seat) is { Strength: > 0 })
        {
            // The enemy player can be hit by the weapon only while they have no units.
            options.Add(new Option(Act.RelicWeapon, player.Entity, new TargetStep(enemies.Count > 0 ? enemies : [Entity.Player(1 - player.Seat)])));
        }

        return forced;
    }

    private static bool canAttack(CardInPlay unit) =>
        unit is { IsUnit: true, Strength: > 0, IsDizzy: false, IsStunned: false, HasAttacked: false };
}
