namespace vantrel.leagues;

/// <summary>The leagues that ranks belong to.</summary>
public enum League
{
    Unranked = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Diamond = 4,
    Master = 5,

    /// <summary>The player has yet to play for their first rank.</summary>
    InPlacement = 6,
}
