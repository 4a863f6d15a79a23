using System.Diagnostics.CodeAnalysis;
using vantrel.preferences;
using vantrel.social.friends;
using vantrel.ui.values;
using vrk.core.account;
using vrk.core.chat;
using vrk.core.data;

namespace vantrel.social.chat;

/// <summary>All conversations, what of them the player hasn't read, and which one they have before them.</summary>
public sealed class ChatData : QuantityLookup, IDisposable
{
    private static readonly PerPlayer<Dictionary<AccountID, string>> drafts = new(static () => []);

    private readonly Dictionary<AccountID, List<VantrelChatMessage>> vantrelChatMessagesByFriendID = [];
    private readonly List<VantrelChatMessage> unreadIncomingChatMessages = [];
    private readonly Queue<VantrelChatMessage> unpreviewedMessages = [];
    private readonly IVantrelSocialProvider socialProvider;
    private readonly VantrelChatProvider chatProvider;
    private readonly SelectedData selectedData;
    private readonly bool isSuppressed = Prefs.Instance.SuppressSocialFeatures.Get().Get();

    /// <param name="selectedData">Whose conversation is open.</param>
    public ChatData(IVantrelSocialProvider socialProvider, VantrelChatProvider chatProvider, SelectedData selectedData)
    {
        (this.socialProvider, this.chatProvider, this.selectedData) = (socialProvider, chatProvider, selectedData);
        ChatNotificationMessage = new VersionedProperty<VantrelChatMessage?>(markDirty);
        socialProvider.OnSelfStatusChanged += noteStatus;

        if (!isSuppressed)
        {
            socialProvider.OnFriendAdded += talkOn;
            socialProvider.OnFriendRemoved += sayGoodbye;
            chatProvider.OnPrivateMessageReceived += receive;
            chatProvider.OnPrivateMessageSent += noteSent;
            chatProvider.OnPrivateMessageError += noteFailed;
        }

        foreach (var friend in socialProvider.Friends)
        {
            foreach (var message in chatProvider.GetPrivateMessageHistory(friend.AccountID, includingReplies: true))
            {
                log(wrap(message));
            }
        }
    }

    /// <summary>What is announced outside of the list of friends; null for nothing.</summary>
    public VersionedProperty<VantrelChatMessage?> ChatNotificationMessage { get; }

    /// <summary>How many messages the player hasn't read.</summary>
    public override int Quantity => unreadIncomingChatMessages.Count;

    public override ulong Version => base.Version + chatProvider.Version + selectedData.Version;

    public IReadOnlyList<VantrelChatMessage> UnreadIncomingChatMessages => unreadIncomingChatMessages;

    [MemberNotNullWhen(true, nameof(ActiveChatFriend))]
    public bool ChatShown => ActiveChatFriend is not null;

    /// <summary>With whom the player talks now.</summary>
    public Friend? ActiveChatFriend => selectedData.Selected?.TryGetOne<Friend>();

    /// <summary>With whom the player talks now, or did before.</summary>
    public Friend? LastActiveChatFriend { get; private set; }

    public IReadOnlyList<VantrelChatMessage> ActiveChatMessages => ActiveChatFriend is { } friend ? GetAllMessagesByFriend(friend) : [];

    /// <summary>Whose data object it is to or from whom the latest message went.</summary>
    public DataComposition? LastMessagedChatFriend { get; private set; }

    /// <summary>What the player has written to the friend with whom they talk, but not sent. It waits there while they talk to others.</summary>
    public string SavedMessageInput
    {
        get => LastActiveChatFriend is { } friend ? drafts.Value.GetValueOrDefault(friend.AccountID, "") : "";
        set
        {
            if (LastActiveChatFriend is { } friend)
            {
                drafts.Value[friend.AccountID] = value;
            }
        }
    }

    /// <summary>Whether the player doesn't want to be disturbed.</summary>
    public bool Away => socialProvider.Self?.CurrentStatus == Presence.Away;

    public bool HasChatNotification => ChatNotificationMessage.Value is not null;

    /// <summary>
    /// Whether the list of friends is open. A conversation beside it is a long one, and closes with it. A short one stands alone, and becomes long as
    /// the list opens.
    /// </summary>
    public bool ShowFriends
    {
        get;
        set
        {
            field = value;
            markDirty();

            if (!value)
            {
                HideChat();
            }
        }
    }

    /// <summary>What was said with a friend, the oldest first.</summary>
    public List<VantrelChatMessage> GetAllMessagesByFriend(Friend friend)
    {
        if (!vantrelChatMessagesByFriendID.TryGetValue(friend.AccountID, out var all))
        {
            vantrelChatMessagesByFriendID[friend.AccountID] = all = [];
        }

        return all;
    }

    /// <summary>Words to a friend were never said. They stand before what the player has begun to write to them since.</summary>
    public void TakeBack(AccountID friend, string words) => drafts.Value[friend] = $"{words} {drafts.Value.GetValueOrDefault(friend)}";

    /// <summary>Opens the conversation with somebody.</summary>
    /// <param name="friend">With whom.</param>
    /// <param name="shortly">Whether there is only room for an answer, and none for the list of friends.</param>
    public void Talk(Friend friend, bool shortly = false)
    {
        ShowFriends = !shortly;
        LastActiveChatFriend = friend;
        selectedData.Selected = friend.Composition;
    }

    /// <summary>Closes the conversation and the list of friends: the player is about to look at something else.</summary>
    public void Close() => ShowFriends = false;

    /// <summary>Closes the conversation.</summary>
    public void HideChat()
    {
        selectedData.Selected = null;
        markDirty();
    }

    public void MarkAllRead()
    {
        unreadIncomingChatMessages.ForEach(static message => message.Unread = false);
        unreadIncomingChatMessages.Clear();
        markDirty();
    }

    public void MarkReadFromUser(AccountID account)
    {
        foreach (var message in unreadIncomingChatMessages)
        {
            if (message.Friend.AccountID.Equals(account))
            {
                message.Unread = false;
            }
        }

        if (unreadIncomingChatMessages.RemoveAll(static message => !message.Unread) > 0)
        {
            markDirty();
        }
    }

    /// <summary>Takes what is to be announced; null for nothing.</summary>
    public DataComposition? GetChatNotification()
    {
        var announced = ChatNotificationMessage.Value;
        ChatNotificationMessage.Value = null;
        return announced?.Composition;
    }

    /// <summary>Takes the oldest message of which the player hasn't seen the beginning yet.</summary>
    public VantrelChatMessage? NextPreview() => unpreviewedMessages.TryDequeue(out var next) ? next : null;

    /// <summary>Adds what the game tells of a friend.</summary>
    public void LogFriendStatusChatMessage(VantrelChatMessage message) => log(message);

    /// <summary>Has the game tell something in the conversation with a friend.</summary>
    public void Tell(Friend friend, string text) => log(new VantrelChatMessage(
        new PrivateChatMessage(
            friend.AccountID, friend.Screenname, socialProvider.Self!.AccountID, socialProvider.Self.Screenname, text, unread: false, purpose: null,
            targetWasOnline: true),
        socialProvider,
        senderNameVisible: false));

    public void Dispose()
    {
        socialProvider.OnSelfStatusChanged -= noteStatus;
        socialProvider.OnFriendAdded -= talkOn;
        socialProvider.OnFriendRemoved -= sayGoodbye;
        chatProvider.OnPrivateMessageReceived -= receive;
        chatProvider.OnPrivateMessageSent -= noteSent;
        chatProvider.OnPrivateMessageError -= noteFailed;
    }

    private VantrelChatMessage wrap(IPrivateChatMessage message) => new((PrivateChatMessage)message, socialProvider, senderNameVisible: true);

    private void log(VantrelChatMessage message)
    {
        _ = new DataComposition(message);
        GetAllMessagesByFriend(message.Friend).Add(message);

        if (message.Unread)
        {
            unreadIncomingChatMessages.Add(message);
        }

        markDirty();
    }

    private void receive(IPrivateChatMessage received)
    {
        var message = wrap(received);

        if (ActiveChatFriend == message.Friend)
        {
            // What others have written meanwhile still waits.
            message.Unread = false;
            MarkReadFromUser(message.Friend.AccountID);
        }

        log(message);
        announce(message);
    }

    private void noteSent(IPrivateChatMessage sent)
    {
        var message = wrap(sent);
        LastMessagedChatFriend = message.Friend.Composition;
        log(message);
    }

    /// <summary>
    /// The player reads it below what hasn't arrived, or as news if they look at something else by now, as after a short answer. Then they find their
    /// words in the field, to send them once more.
    /// </summary>
    private void noteFailed(IPrivateChatMessage failed)
    {
        if (socialProvider.GetFriendByAccountID(failed.RecipientID) is { } friend)
        {
            failed.Unread = ActiveChatFriend != friend;
            var message = new VantrelChatMessage((PrivateChatMessage)failed, socialProvider, senderNameVisible: false) { HasFailed = true };
            log(message);
            announce(message);

            // Who has the conversation before them sees the words there, and may be writing the next ones.
            if (failed is { Unread: true, Purpose: null })
            {
                var begun = drafts.Value.GetValueOrDefault(friend.AccountID, "").TrimEnd();
                drafts.Value[friend.AccountID] = $"{begun} {((PrivateChatMessage)failed).Lost} ".TrimStart();
            }
        }
    }

    private void announce(VantrelChatMessage message)
    {
        LastMessagedChatFriend = message.Friend.Composition;

        if (ChatShown)
        {
            ChatNotificationMessage.Value = null;
        }
        else
        {
            ChatNotificationMessage.Value = message;
            unpreviewedMessages.Enqueue(message);
        }
    }

    /// <summary>Whoever becomes a friend again is another object, and the open conversation goes on with that one.</summary>
    private void talkOn(Friend friend)
    {
        if (friend.AccountID.Equals(ActiveChatFriend?.AccountID))
        {
            Talk(friend, shortly: !ShowFriends);
        }
    }

    private void sayGoodbye(Friend friend)
    {
        MarkReadFromUser(friend.AccountID);
        Tell(friend, L.Localize("friend.statuschange.unfriended", friend.Screenname));
    }

    private void noteStatus(Presence status) => markDirty();
}
