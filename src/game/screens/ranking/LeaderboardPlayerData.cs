namespace vantrel.ranking;

/// <summary>What somebody on a board is to the player.</summary>
public sealed class LeaderboardPlayerData(bool isSelf, bool isFriend) : DataComponent
{
    public bool IsSelf => isSelf;

    public bool IsFriend => isFriend;
}
