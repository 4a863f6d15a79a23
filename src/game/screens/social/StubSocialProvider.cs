/*
 * Fulfils IVantrelSocialProvider without a session, so that views that look for one find it and
 * show empty lists. Its state is ready from the start and it raises no events; whatever would
 * change something on a server merely writes a warning to the log.
 */
using vantrel.social.friends;
using vrk.core.account;
using vrk.core.endorsement;
using vrk.core.errors;
using vrk.core.social.messages;

namespace vantrel.social;

/// <summary>Somebody without friends, for scenes that are opened alone.</summary>
public sealed class StubSocialProvider : Component, IVantrelSocialProvider
{
    /// <summary>
    /// One list for the life of the component, so that whoever binds to OnlineFriends keeps the
    /// same object.
    /// </summary>
    private readonly VersionedList<Friend> nobody = [];

    /// <summary>
    /// The empty accessors here and below drop each handler: it is neither kept nor called. Code
    /// that waits for readiness must therefore look at Initialized too.
    /// </summary>
    public event Action? OnInitialized { add { } remove { } }

    public event Action<Presence>? OnSelfStatusChanged { add { } remove { } }

    public event Action<Friend>? OnFriendAdded { add { } remove { } }

    public event Action<Friend>? OnFriendRemoved { add { } remove { } }

    public event Action<Friend>? OnFriendStatusChanged { add { } remove { } }

    public event Action<FriendInvite>? OnIncomingFriendInviteAdded { add { } remove { } }

    public event Action<FriendInvite>? OnIncomingFriendInviteRemoved { add { } remove { } }

    public event Action<Friend>? OnBlockedUserAdded { add { } remove { } }

    public event Action<Friend>? OnBlockedUserRemoved { add { } remove { } }

    public bool Initialized => true;

    /// <summary>
    /// Stays the same, so whoever compares versions sees one state and no change after it.
    /// </summary>
    public ulong Version => 1;

    /// <summary>
    /// Callers have to cope with null here, even though Initialized is true.
    /// </summary>
    public Friend? Self => null;

    public IReadOnlyList<Friend> Friends => [];

    public IReadOnlyList<FriendInvite> IncomingFriendInvites => [];

    public IReadOnlyList<Friend> BlockedUsers => [];

    /// <summary>
    /// A real reference that starts out empty, so that views can watch it as they do with the real
    /// provider.
    /// </summary>
    public VersionedReference<FriendChallenge> CurrentChallenge { get; } = new();

    public VersionedList<Friend> OnlineFriends => nobody;

    public int MaxRosterLimit => 100;

    public bool FriendReferralSocialCollapsed { get; set; } = true;

    /// <summary>
    /// Counts as open, so CloseSocialWithFeature doesn't close the friends in such a scene.
    /// </summary>
    public bool Bulwarked => false;

    public void Request()
    {
    }

    /// <summary>
    /// None of the callbacks is called, here or in the methods below. What a caller does on
    /// success, such as the refresh in ToggleAwayStatus, doesn't happen.
    /// </summary>
    public void SetSelfStatus(Presence newSelfStatus, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) => warn();

    public void AcceptIncomingFriendInvite(FriendInvite invite, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        warn();

    public void RejectIncomingFriendInvite(FriendInvite invite, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        warn();

    public void SendOutgoingFriendInvite(string inviteeDisplayName, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        warn();

    public void SendOutgoingFriendInvite(AccountID invitee, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) => warn();

    public void RemoveFriend(Friend friend, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) => warn();

    public void BlockUser(Friend userToBlock, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) => warn();

    public void UnblockUser(Friend userToUnblock, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) => warn();

    public void ChallengeFriend(Friend friend) => warn();

    public void ChallengeAccepted(bool shouldAcceptChallenge) => warn();

    public Friend? GetFriendByAccountID(AccountID? accountID) => null;

    public FriendInvite? GetIncomingFriendInviteByFriend(Friend friend) => null;

    private static void warn() => Log.Warning("no-op - stub functionality only");
}
