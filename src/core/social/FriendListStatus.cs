namespace vrk.core.social;

/// <summary>What somebody is to the player.</summary>
public enum FriendListStatus
{
    Invited = 0,
    Removed = 1,
    Blocking = 2,
    Blocked = 3,
    Friends = 4,
    NoRelationship = 5,
}
