using vantrel.leagues;

namespace vantrel.ranking;

/// <summary>What the player wants to see of the boards.</summary>
public sealed class LeaderboardSceneData : VersionedDataComponent
{
    /// <summary>Whether only friends are listed.</summary>
    public bool FriendMode
    {
        get;
        set
        {
            field = value;
            markDirty();
        }
    }

    /// <summary>The ladder.</summary>
    public VantrelLeagues Tab
    {
        get;
        set
        {
            field = value;
            markDirty();
        }
    }

    /// <summary>There is more to show of it than before.</summary>
    public void Refresh() => markDirty();

    public override string ToString() => $"{base.ToString()} - Tab:{Tab} FriendMode:{FriendMode}";
}
