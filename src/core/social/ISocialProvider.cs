using vrk.core.errors;

namespace vrk.core.social;

/// <summary>
/// The player's friends, and what they can do about them. Operations return at once, and change nothing themselves: what comes of them the
/// server tells. Each calls at most one of its callbacks, the last of them if the session ends first.
/// </summary>
public interface ISocialProvider<TUserStatus, TUser, TFriendInvite>
{
    /// <summary>Whether the server has told who they are.</summary>
    bool Initialized { get; }

    /// <summary>Null while nobody is signed in.</summary>
    TUser? Self { get; }

    IReadOnlyList<TUser> Friends { get; }

    /// <summary>Those that the player has yet to answer, the oldest first.</summary>
    IReadOnlyList<TFriendInvite> IncomingFriendInvites { get; }

    IReadOnlyList<TUser> BlockedUsers { get; }

    void SetSelfStatus(TUserStatus newSelfStatus, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    void AcceptIncomingFriendInvite(TFriendInvite invite, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    /// <summary>Counts at once.</summary>
    void RejectIncomingFriendInvite(TFriendInvite invite, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    /// <param name="inviteeDisplayName">An e-mail address, or a name with its number.</param>
    void SendOutgoingFriendInvite(string inviteeDisplayName, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    void RemoveFriend(TUser friend, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    void BlockUser(TUser userToBlock, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    void UnblockUser(TUser userToUnblock, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null);

    event Action? OnInitialized;

    event Action<TUserStatus>? OnSelfStatusChanged;

    event Action<TUser>? OnFriendAdded;

    event Action<TUser>? OnFriendRemoved;

    event Action<TUser>? OnFriendStatusChanged;

    event Action<TFriendInvite>? OnIncomingFriendInviteAdded;

    event Action<TFriendInvite>? OnIncomingFriendInviteRemoved;

    event Action<TUser>? OnBlockedUserAdded;

    event Action<TUser>? OnBlockedUserRemoved;
}
