namespace vantrel.enums;

/// <summary>The modes in which players have a rank.</summary>
public enum VantrelLeagues
{
    Constructed = 0,
    Draft = 1,
    Forge = 2,
    Gauntlet = 3,
    Expedition = 4,
}
