namespace vantrel.leagues;

/// <summary>The modes in which players have a rank.</summary>
[TextKey("vantrel.enums.VantrelLeagues")]
public enum VantrelLeagues
{
    Constructed = 0,
    Draft = 1,
    Forge = 2,
    Gauntlet = 3,
    Expedition = 4,
}
