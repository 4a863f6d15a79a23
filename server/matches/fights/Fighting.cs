using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.events;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.fights;

/// <summary>What fighters deal to each other, whatever made them fight.</summary>
internal static class Fighting
{
    /// <summary>A unit with Killer or a player with a relic weapon attacks in the main phase, without blocks or answers.</summary>
    public static void FightAtOnce(this Match match, Move move)
    {
        match.Enter(Phase.Fight);
        match.Report?.Tell(new Attacks(move.Source, move.Targets[0], move.Act));

        if (match.Find(move.Source) is { } unit)
        {
            unit.Used |= Keywords.Killer;
            unit.HasAttacked = true;
        }
        else
        {
            match.Players[move.Source.Seat].HasUsedRelicWeapon = true;
        }

        match.Fight(move.Source, move.Targets[0], isAttack: true);
        match.Report?.Tell(new AttackOver());
    }

    /// <param name="isAttack">Whether the first one attacks the other. Spells have two fight of whom neither attacks.</param>
    public static void Fight(this Match match, Entity one, Entity other, bool isAttack)
    {
        match.Report?.Tell(new Fights());
        match.Exchange(one, [other], spill: Entity.None, isAttack);
        match.Report?.Tell(Over.Instance);
    }

    /// <summary>An attacker deals its damage to these one after the other, and those that are units strike back.</summary>
    /// <param name="spill">What Overwhelm hits with the rest of the damage.</param>
    public static void Exchange(this Match match, Entity attacker, IReadOnlyList<Entity> targets, Entity spill, bool isAttack = true)
    {
        match.Report?.Tell(new Fight(attacker));
        var keywords = match.KeywordsOf(attacker);
        var spills = spill != Entity.None && keywords.Has(Keywords.Overwhelm);
        var left = match.DamageBy(attacker);

        // All strike at once, so what the attacker does to their strength comes too late.
        var strikes = strikesOf(match, targets);

        for (var i = 0; i < targets.Count; i++)
        {
            var takesTheRest = i == targets.Count - 1 && !spills;
            var amount = takesTheRest ? left : Math.Min(left, match.DamageToKill(attacker, targets[i]));
            strike(match, attacker, targets[i], amount);
            left -= amount;
        }

        if (spills)
        {
            strike(match, attacker, spill, left);
        }

        if (isAttack && keywords.Has(Keywords.Quickdraw))
        {
            Bonuses.Count(match);
            strikes = strikesOf(match, targets);
        }

        for (var i = 0; i < targets.Count; i++)
        {
            strike(match, targets[i], attacker, strikes[i]);
        }

        match.Report?.Tell(Over.Instance);
    }

    /// <summary>What a unit or a player's relic weapon deals in a fight.</summary>
    public static int DamageBy(this Match match, Entity fighter) => fighter.IsPlayer
        ? match.RelicWeaponOf(fighter.Seat)?.Printed.Card.Strength ?? 0
        : match.Find(fighter) is { } unit ? unit.Strength * (unit.Keywords.Has(Keywords.DoubleDamage) ? 2 : 1) : 0;

    public static int DamageToKill(this Match match, Entity attacker, Entity blocker) =>
        match.Find(blocker) is not { } unit ? 0
        : match.KeywordsOf(attacker).Has(Keywords.Deadly) ? Math.Min(1, unit.Health)
        : unit.Health;

    /// <summary>Sites and players don't strike back, nor do those that die of a quicker blow.</summary>
    private static int[] strikesOf(Match match, IReadOnlyList<Entity> targets) =>
        [.. targets.Select(target => match.Find(target) is { IsUnit: true } unit && !unit.WillDie ? match.DamageBy(target) : 0)];

    private static void strike(Match match, Entity attacker, Entity target, int amount)
    {
        if (match.Hit(attacker, target, amount) && target.IsPlayer && match.Find(attacker) is { } unit)
        {
            match.SetOff(Trigger.HitsEnemyPlayer, unit);
        }
    }
}
