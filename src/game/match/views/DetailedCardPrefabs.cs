namespace vantrel.match.views;

/// <summary>The kinds of templates for whole cards.</summary>
public enum DetailedCardPrefabs
{
    Unit,
    Energy,
    EnergyAdvanced,
    Item,
    ItemCurseBless,
    Relic,
    RelicCurseBless,
    Spell,
    Location,
    Upgrade,
    HeroUnit,
}
