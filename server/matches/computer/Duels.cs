using vantrel.server.cards.rules;
using vantrel.server.matches.fights;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>How a fight between two would end, without trying it.</summary>
internal static class Duels
{
    /// <summary>For the first one. If a player fights with a relic weapon, they are struck themselves.</summary>
    /// <param name="isAttack">Otherwise a spell has them fight.</param>
    public static double GainOf(Match match, Entity attacker, Entity defender, bool isAttack = true)
    {
        var (one, other) = (match.Find(attacker), match.Find(defender)!);
        var wins = match.DamageBy(attacker) >= match.DamageToKill(attacker, defender) && !other.HasSecondWind;
        var struck = wins && isAttack && match.KeywordsOf(attacker).Has(Keywords.Quickdraw) ? 0 : match.DamageBy(defender);
        var lost = one is null ? Worth.OfDamage(match, attacker.Seat, struck)
            : struck > 0 && struck >= match.DamageToKill(defender, attacker) && !one.HasSecondWind ? Worth.Of(one)
            : 0;
        return (wins ? Worth.Of(other) : 0) - lost;
    }
}
