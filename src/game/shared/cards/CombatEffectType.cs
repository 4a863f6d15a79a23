namespace vantrel.cards;

/// <summary>What makes a special picture of an attack. The server sends the members' names.</summary>
[TextKey("vantrel.enums.CombatEffectType")]
public enum CombatEffectType
{
    killer = 0,
    relicweapon = 1,
    berserk = 2,
    location = 3,
}
