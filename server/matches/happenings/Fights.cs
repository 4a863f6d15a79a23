namespace vantrel.server.matches.happenings;

/// <summary>A unit, or a player with a relic weapon, attacks.</summary>
/// <param name="With">What kind of attack it is.</param>
internal sealed record Attacks(Entity Attacker, Entity Target, decisions.Act With) : Happening;

/// <summary>All who attack, or all who block, are named together.</summary>
internal sealed record FightersChosen : Scope;

internal sealed record Blocks(Entity Blocker, Entity Attacker) : Happening;

/// <summary>Somebody neither attacks nor blocks any more.</summary>
internal sealed record LeftFight(Entity Fighter) : Happening;

/// <summary>All attacks and blocks are over.</summary>
internal sealed record AttackOver : Happening;

/// <summary>All fights of an attack.</summary>
internal sealed record Fights : Scope;

/// <summary>One attacker's fight, or two units that fight by themselves.</summary>
internal sealed record Fight(Entity Attacker) : Scope;

/// <summary>Damage is dealt. What somebody gains by it belongs to it.</summary>
/// <param name="Kills">Whether it will die of it.</param>
internal sealed record Damage(Entity Source, Entity To, int Amount, bool Kills) : Scope;

internal sealed record Cure(Entity Source, int Seat, int Amount) : Scope;

/// <summary>A player gains the damage that a unit dealt.</summary>
internal sealed record LifeStolen(Entity Source, int Seat, int Amount) : Scope;

/// <summary>All that die or break at the same moment.</summary>
internal sealed record Deaths : Scope;

internal sealed record Death(Entity Card) : Scope;

internal sealed record SecondWind(Entity Unit) : Happening;

/// <summary>A unit returns to its owner's hand after its death.</summary>
internal sealed record Revenge(Entity Unit) : Scope;
