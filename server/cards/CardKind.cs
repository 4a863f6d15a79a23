namespace vantrel.server.cards;

internal enum CardKind
{
    Power,
    Unit,

    /// <summary>A unit with a name of its own.</summary>
    Hero,

    Spell,

    /// <summary>Carried by a unit.</summary>
    Weapon,

    /// <summary>Carried by the player, who can fight with it.</summary>
    RelicWeapon,

    Relic,

    /// <summary>Put on an enemy unit.</summary>
    Curse,

    Site,
}
