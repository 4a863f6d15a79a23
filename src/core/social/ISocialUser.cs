using vrk.core.account;

namespace vrk.core.social;

/// <summary>Another player, or this one.</summary>
public interface ISocialUser
{
    AccountID AccountID { get; }
}

/// <inheritdoc/>
/// <typeparam name="TStatus">How a player can be, such as away.</typeparam>
public interface ISocialUser<out TStatus> : ISocialUser
{
    TStatus CurrentStatus { get; }
}

/// <summary>Somebody asks somebody else to be friends.</summary>
public interface ISocialFriendInvite<out TUser>
{
    TUser Inviter { get; }

    TUser Invitee { get; }
}
