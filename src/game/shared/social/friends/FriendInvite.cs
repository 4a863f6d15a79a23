using vrk.core.social;

namespace vantrel.social.friends;

/// <summary>Somebody wants to be friends with the player. It stands in one data object with whoever that is.</summary>
public sealed class FriendInvite(Friend inviter, Friend invitee) : DataComponent, ISocialFriendInvite<Friend>
{
    public Friend Inviter { get; set; } = inviter;

    public Friend Invitee { get; set; } = invitee;
}
