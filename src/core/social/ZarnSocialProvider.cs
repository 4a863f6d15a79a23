using System.Collections;
using vrk.core.account;
using vrk.core.data;
using vrk.core.errors;
using vrk.core.notifications;
using vrk.core.serverData;
using vrk.core.social.messages;

namespace vrk.core.social;

/// <summary>Keeps the player's friends as the game server tells them. A game derives from it, and says what its friends are.</summary>
public abstract class ZarnSocialProvider<TStatus, TUser, TFriendInvite> : DataProvider, ISocialProvider<TStatus, TUser, TFriendInvite>, IAsyncData
    where TStatus : struct, Enum
    where TUser : class, ISocialUser<TStatus>
    where TFriendInvite : class, ISocialFriendInvite<TUser>
{
    private readonly List<TUser> friends = [];
    private readonly List<TFriendInvite> invitations = [];
    private readonly List<TUser> blocked = [];
    private readonly ServerFeed feed;

    /// <summary>Whether the server didn't want to tell. Then there is nobody, until somebody asks again.</summary>
    private bool isRefused;

    protected ZarnSocialProvider() => feed = new ServerFeed(() => CommandUtil.Execute(load()), forget) { HearsOfChanges = true };

    public event Action? OnInitialized;

    public event Action<TStatus>? OnSelfStatusChanged;

    public event Action<TUser>? OnFriendAdded;

    public event Action<TUser>? OnFriendRemoved;

    public event Action<TUser>? OnFriendStatusChanged;

    public event Action<TFriendInvite>? OnIncomingFriendInviteAdded;

    public event Action<TFriendInvite>? OnIncomingFriendInviteRemoved;

    public event Action<TUser>? OnBlockedUserAdded;

    public event Action<TUser>? OnBlockedUserRemoved;

    public sealed override bool Initialized
    {
        get => feed.Initialized;
        protected set => throw new NotSupportedException();
    }

    public TUser? Self { get; private set; }

    public IReadOnlyList<TUser> Friends => friends;

    public IReadOnlyList<TFriendInvite> IncomingFriendInvites => invitations;

    public IReadOnlyList<TUser> BlockedUsers => blocked;

    protected SessionProvider session { get; private set; } = null!;

    public void Request()
    {
        if (isRefused)
        {
            isRefused = false;
            feed.Clear();
        }

        feed.Request();
    }

    public void SetSelfStatus(TStatus newSelfStatus, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        send<FriendPresence>(new SetCurrentPresence($"{newSelfStatus}"), null, onSuccess, onFailure, onError);

    public void AcceptIncomingFriendInvite(TFriendInvite invite, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null)
    {
        var inviter = invite.Inviter.AccountID;
        send<FriendAdded>(
            new AcceptFriendInvitation(inviter),
            answer => answer.Friend.Status == FriendListStatus.Friends && inviter.Equals(answer.Friend.AccountID),
            () =>
            {
                dismissInvitations(inviter);
                onSuccess?.Invoke();
            },
            onFailure,
            onError);
    }

    public void RejectIncomingFriendInvite(TFriendInvite invite, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null)
    {
        session.Write(new DeclineFriendInvitation(invite.Inviter.AccountID));
        dismissInvitations(invite.Inviter.AccountID);
        onSuccess?.Invoke();
    }

    public void SendOutgoingFriendInvite(string inviteeDisplayName, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        send<FriendAdded>(new CreateFriendInvitation(inviteeDisplayName), isInvited, onSuccess, onFailure, onError);

    public void SendOutgoingFriendInvite(AccountID inviteeAccountID, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        send<FriendAdded>(new CreateFriendInvitationWithAccountID(inviteeAccountID), isInvited, onSuccess, onFailure, onError);

    public void RemoveFriend(TUser friend, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        send<FriendRemoved>(new RemoveFriend(friend.AccountID), answer => friend.AccountID.Equals(answer.AccountID), onSuccess, onFailure, onError);

    public void BlockUser(TUser userToBlock, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        send<FriendBlocked>(new BlockFriend(userToBlock.AccountID), null, onSuccess, onFailure, onError);

    public void UnblockUser(TUser userToUnblock, Action? onSuccess = null, Action? onFailure = null, Action<ErrorInfo>? onError = null) =>
        send<FriendUnblocked>(new UnblockFriend(userToUnblock.AccountID), null, onSuccess, onFailure, onError);

    protected override void OnStarted()
    {
        session = SessionProvider.Find();
        session.AddListener<Notification>(take);
        session.AddListener<FriendPresence>(take);
        session.AddListener<FriendAdded>(take);
        session.AddListener<FriendRemoved>(take);
        feed.Connect(session);
    }

    protected override void OnDestroyed() => feed.Disconnect();

    /// <summary>What a game does once the friends are known, before anybody else sees them.</summary>
    protected abstract IEnumerator initialize();

    protected abstract TUser generateSelf();

    /// <param name="zarnPresence">The name of a status. One that the game doesn't know changes nothing.</param>
    protected abstract void setSelfStatus(string? zarnPresence);

    /// <inheritdoc cref="setSelfStatus"/>
    protected abstract void setFriendStatus(TUser friend, string? zarnPresence);

    protected abstract TFriendInvite convertToIncomingFriendInvite(FriendInvitation invitation);

    /// <summary>Null for somebody of whom the game doesn't want to know.</summary>
    protected abstract TUser? convertToFriend(FriendRosterEntry entry);

    /// <inheritdoc cref="convertToFriend"/>
    protected abstract TUser? convertToBlockedUser(FriendRosterEntry entry);

    /// <summary>The server has said something that makes no sense here.</summary>
    protected abstract void onMinorError(ErrorInfo error);

    /// <summary>A question will never be answered.</summary>
    protected abstract void onFatalError(ErrorInfo error);

    /// <summary>Asks the server, and waits for the first answer that is meant.</summary>
    protected IEnumerator sendMessageAndAwaitResponse<TResponse>(
        object message, Func<TResponse, bool>? isAnswer, Action<TResponse>? onSuccess, Action<FriendError>? onFailure, Action<ErrorInfo>? onError)
        where TResponse : VRKEvent
    {
        var request = new WriteToSessionAndAwaitResponse<TResponse, FriendError>(session, message, isAnswer);
        yield return request;

        switch (request.ResponseResult)
        {
            case SessionResponseResult.Success: onSuccess?.Invoke(request.SuccessResponse!); break;
            case SessionResponseResult.Failure: onFailure?.Invoke(request.FailureResponse!); break;
            default:
                onError?.Invoke(request.ErrorInfo);
                onFatalError(request.ErrorInfo);
                break;
        }
    }

    private static bool isInvited(FriendAdded answer) => answer.Friend.Status is FriendListStatus.Invited or FriendListStatus.Friends;

    private void send<TResponse>(object message, Func<TResponse, bool>? isAnswer, Action? onSuccess, Action? onFailure, Action<ErrorInfo>? onError)
        where TResponse : VRKEvent =>
        CommandUtil.Execute(sendMessageAndAwaitResponse(message, isAnswer, _ => onSuccess?.Invoke(), _ => onFailure?.Invoke(), onError));

    private IEnumerator load()
    {
        var isOver = false;
        yield return sendMessageAndAwaitResponse<FriendRoster>(
            new GetFriendRoster(),
            isAnswer: null,
            answer => take(answer.Roster),
            refusal =>
            {
                isRefused = true;
                take([]);
                onFatalError(new ErrorInfo { Code = -1, Exception = new InvalidOperationException($"FriendError received while receiving roster: {refusal}") });
            },
            _ => isOver = true);

        // The next session brings them.
        if (isOver)
        {
            yield break;
        }

        yield return initialize();

        if (Self is not null)
        {
            feed.Finish();
            markDirty();
            OnInitialized?.Invoke();
        }
    }

    private void take(FriendRosterEntry[] roster)
    {
        forget();
        Self = generateSelf();
        friends.AddRange(roster.Where(static entry => entry.Status == FriendListStatus.Friends).Select(convertToFriend).OfType<TUser>());
        blocked.AddRange(roster.Where(static entry => entry.Status == FriendListStatus.Blocking).Select(convertToBlockedUser).OfType<TUser>());

        if (Finder.TryFind(out Notifications? notifications) && notifications.Initialized)
        {
            invitations.AddRange(notifications.All.Select(static notification => notification.Payload).OfType<FriendInvitation>()
                .Select(convertToIncomingFriendInvite));
        }

        foreach (var friend in friends)
        {
            dismissInvitations(friend.AccountID);
        }
    }

    private void forget()
    {
        Self = null;
        friends.Clear();
        invitations.Clear();
        blocked.Clear();
        markDirty();
    }

    private void dismissInvitations(AccountID inviter)
    {
        foreach (var invitation in invitations.Where(invitation => inviter.Equals(invitation.Inviter.AccountID)).ToArray())
        {
            invitations.Remove(invitation);
            markDirty();
            OnIncomingFriendInviteRemoved?.Invoke(invitation);
        }

        if (Finder.TryFind(out Notifications? notifications) && notifications.Initialized)
        {
            foreach (var seen in notifications.All.Where(held => held.Payload is FriendInvitation invitation && inviter.Equals(invitation.Friend.AccountID))
                .ToArray())
            {
                notifications.Acknowledge(seen);
            }
        }
    }

    private TUser? find(List<TUser> users, AccountID? id) => users.Find(user => user.AccountID.Equals(id));

    private void take(Notification notification)
    {
        // What came before the friends are known waits with the other notifications.
        if (Self is not null && notification.Payload is FriendInvitation invitation)
        {
            var incoming = convertToIncomingFriendInvite(invitation);
            invitations.Add(incoming);
            markDirty();
            OnIncomingFriendInviteAdded?.Invoke(incoming);
        }
    }

    private void take(FriendPresence message)
    {
        if (Self is null)
        {
            return;
        }

        if (Self.AccountID.Equals(message.AccountID))
        {
            setSelfStatus(message.Presence);
            OnSelfStatusChanged?.Invoke(Self.CurrentStatus);
        }
        else if (find(friends, message.AccountID) is { } friend)
        {
            setFriendStatus(friend, message.Presence);
            OnFriendStatusChanged?.Invoke(friend);
        }
        else
        {
            onMinorError(new ErrorInfo
            {
                Code = -1,
                Exception = new InvalidOperationException(
                    $"Received FriendPresence msg for account {message.AccountID} but we have no Friend with that ID! Message: {message}"),
            });
        }
    }

    private void take(FriendAdded message)
    {
        if (Self is null)
        {
            return;
        }

        var id = message.Friend.AccountID;

        if (message.Friend.Status == FriendListStatus.Blocking && find(blocked, id) is null && convertToBlockedUser(message.Friend) is { } stranger)
        {
            blocked.Add(stranger);
            markDirty();
            OnBlockedUserAdded?.Invoke(stranger);
        }
        else if (message.Friend.Status == FriendListStatus.Friends)
        {
            if (find(friends, id) is null && convertToFriend(message.Friend) is { } friend)
            {
                friends.Add(friend);
                markDirty();
                OnFriendAdded?.Invoke(friend);
            }

            dismissInvitations(id);
        }
    }

    private void take(FriendRemoved message)
    {
        if (Self is null)
        {
            return;
        }

        if (find(friends, message.AccountID) is { } friend)
        {
            friends.Remove(friend);
            markDirty();
            OnFriendRemoved?.Invoke(friend);
        }
        else if (find(blocked, message.AccountID) is { } stranger)
        {
            blocked.Remove(stranger);
            markDirty();
            OnBlockedUserRemoved?.Invoke(stranger);
        }
    }
}
