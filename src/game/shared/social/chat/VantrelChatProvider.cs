using System.Collections;
using vantrel.social.friends;
using vrk.core.account;
using vrk.core.chat;
using vrk.core.data;

namespace vantrel.social.chat;

/// <summary>What the player and their friends say to each other, with all that the screens about friends show.</summary>
public sealed class VantrelChatProvider : ChatProvider
{
    /// <summary>What the player has said since the server last had heard all of it.</summary>
    private readonly List<PrivateChatMessage> unheard = [];

    private IVantrelSocialProvider? socialProvider;
    private FriendsData? friendsData;
    private SocialNotificationCountData? count;

    /// <summary>Whether only a short conversation is shown, as during a match.</summary>
    public bool Collapsed => ChatData is { ChatShown: true, ShowFriends: false };

    /// <summary>Null until the player has signed in. Its data object has all else that is known of friends.</summary>
    public ChatData? ChatData { get; private set; }

    public static VantrelChatProvider Find() => Finder.FindOrThrow<VantrelChatProvider>();

    protected override void OnFrame()
    {
        if (unheard.Count > 0 && SessionProvider.Find() is { Initialized: true, Reconnecting: false, Session.IsQuiet: true })
        {
            unheard.Clear();
        }
    }

    protected override void OnDisabled() => ChatData?.HideChat();

    protected override void onDestroy()
    {
        if (socialProvider.Exists())
        {
            socialProvider.OnInitialized -= takeAll;
            socialProvider.OnFriendAdded -= add;
            socialProvider.OnFriendRemoved -= remove;
            socialProvider.OnIncomingFriendInviteAdded -= add;
            socialProvider.OnIncomingFriendInviteRemoved -= remove;
        }

        count?.Dispose();
        ChatData?.Dispose();
    }

    protected override IEnumerator initialize()
    {
        var isNew = !socialProvider.Exists();
        socialProvider = Finder.FindOrThrow<IVantrelSocialProvider>();

        while (!socialProvider.Initialized)
        {
            yield return null;
        }

        count?.Dispose();
        ChatData?.Dispose();
        takeWaiting(sender => socialProvider.GetFriendByAccountID(sender) is not null, SentDecks.IsSeen);
        var selection = new SelectedData();
        friendsData = new FriendsData(new(socialProvider.Friends), new(socialProvider.IncomingFriendInvites), socialProvider.CurrentChallenge);
        ChatData = new ChatData(socialProvider, this, selection);
        count = new SocialNotificationCountData(socialProvider, this);
        _ = new DataComposition(friendsData, selection, ChatData, count, new LastPlayedOpponent(AccountProvider.Find().Account));

        if (isNew)
        {
            socialProvider.OnInitialized += takeAll;
            socialProvider.OnFriendAdded += add;
            socialProvider.OnFriendRemoved += remove;
            socialProvider.OnIncomingFriendInviteAdded += add;
            socialProvider.OnIncomingFriendInviteRemoved += remove;
        }
    }

    /// <summary>What the session has taken with it wasn't said. Words wait in their conversation, to be sent once more.</summary>
    protected override void reset()
    {
        foreach (var message in Enumerable.Reverse(unheard))
        {
            remove(message.RecipientID, message);

            if (message.Purpose is null)
            {
                ChatData?.TakeBack(message.RecipientID, message.Message);
            }
        }

        unheard.Clear();
        base.reset();
    }

    /// <summary>The player sees their own words at once. The server says only if they don't arrive.</summary>
    protected override void onSentOutgoingChatMessage(PrivateChat said)
    {
        if (socialProvider.Exists() && socialProvider.Self is { } self && socialProvider.GetFriendByAccountID(said.AccountID) is { } friend)
        {
            var message = new PrivateChatMessage(
                self.AccountID, self.Screenname, friend.AccountID, friend.Screenname, said.Message ?? "", unread: false, said.Purpose, friend.IsOnline);
            _ = new DataComposition(message);
            store(friend.AccountID, message);
            unheard.Add(message);
            firePrivateMessageSentEvent(message);
        }
    }

    private void takeAll()
    {
        friendsData!.Friends.Set(socialProvider!.Friends);
        friendsData.Invitations.Set(socialProvider.IncomingFriendInvites);
    }

    private void add(Friend friend) => friendsData!.Friends.Add(friend);

    private void remove(Friend friend) => friendsData!.Friends.Remove(friend);

    private void add(FriendInvite invitation) => friendsData!.Invitations.Add(invitation);

    private void remove(FriendInvite invitation) => friendsData!.Invitations.Remove(invitation);
}
