using vantrel.server.cards.rules;
using vantrel.server.matches.fights;
using vantrel.server.matches.state;

namespace vantrel.server.matches.computer;

/// <summary>How a fight between two would end, without trying it.</summary>
internal static class Duels
{
    /// <summary>For the first one, who attacks.</summary>
    public static double GainOf(Match match, Entity attacker, Entity defender)
    {
        var (one, other) = (match.Find(attacker), match.Find(defender)!);
        var wins = match.DamageBy(attacker) >= match.DamageToKill(attacker, defender) && !other.HasSecondWind;
        var dies = one is not null
            && !(wins && one.Keywords.Has(Keywords.Quickdraw))
            && match.DamageBy(defender) >= match.DamageToKill(defender, attacker) && match.DamageBy(defender) > 0
            && !one.HasSecondWind;
        return (wins ? Worth.Of(other) : 0) - (dies ? Worth.Of(one!) : 0);
    }
}
