/*
 * Tells the actions of a fight from a unit's other abilities, by fixed IDs and two sets that are
 * tested for membership.
 */
using vrk.core.match;

namespace vantrel.match.selection;

/// <summary>The actions of fights, by which the client knows them.</summary>
public static class SelectionConstants
{
    public static readonly AbilityID AttackAbility = new("e9276b60-4cac-478f-9642-ec855c2169a9");
    public static readonly AbilityID BlockAbility = new("f1af4ffb-e50d-4071-846b-f3903694b4a7");
    public static readonly AbilityID KillerAbility = new("b16aec98-b4d8-4a07-bf75-010ebaf138d7");
    public static readonly AbilityID RelicAttackUnitsAbility = new("c1847edf-52f2-4850-b8d1-6c6e441dc745");
    public static readonly AbilityID RelicAttackNoUnitsAbility = new("26be7224-85de-4e5d-946c-38d2dcd0a5d7");

    public static readonly IReadOnlySet<AbilityID> Attacks = new HashSet<AbilityID> { AttackAbility, RelicAttackUnitsAbility, RelicAttackNoUnitsAbility };
    /// <summary>
    /// Static fields are set from top to bottom, so this must stay below Attacks: copying it while
    /// still null would throw. An action missing here counts as an activated ability.
    /// </summary>
    public static readonly IReadOnlySet<AbilityID> Fights = new HashSet<AbilityID>(Attacks) { BlockAbility, KillerAbility };
}
