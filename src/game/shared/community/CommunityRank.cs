namespace vantrel.community;

/// <summary>How much a player has done for the community.</summary>
public enum CommunityRank
{
    Unranked = 0,
    Bronze = 1,
    Silver = 2,
    Gold = 3,
    Diamond = 4,
}
