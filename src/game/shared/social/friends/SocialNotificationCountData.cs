/*
 * Adds up waiting friend invitations and the chat's Quantity. The constructor subscribes to those
 * providers that exist, and each event marks the data dirty, while Version also takes in the
 * versions of the social provider and the chat data. Dispose removes the same handlers, so the
 * owner must call it when done, or the providers' events keep a reference to this object.
 */
using vantrel.data;
using vantrel.social.chat;
using vrk.core.chat;

namespace vantrel.social.friends;

/// <summary>How many people want something of the player: to be friends, or to be heard.</summary>
public sealed class SocialNotificationCountData : CountLookup, IDisposable
{
    private readonly IVantrelSocialProvider? socialProvider;
    private readonly VantrelChatProvider? chatProvider;

    public SocialNotificationCountData(IVantrelSocialProvider? socialProvider, VantrelChatProvider? chatProvider)
    {
        (this.socialProvider, this.chatProvider) = (socialProvider, chatProvider);

        if (socialProvider.Exists())
        {
            socialProvider.OnIncomingFriendInviteAdded += note;
            socialProvider.OnIncomingFriendInviteRemoved += note;
        }

        if (chatProvider.Exists())
        {
            chatProvider.OnPrivateMessageReceived += note;
        }
    }

    public int FriendRequestsCount => socialProvider.Exists() && socialProvider.Initialized ? socialProvider.IncomingFriendInvites.Count : 0;

    /// <summary>
    /// Initialized is checked first because ChatData can be null.
    /// </summary>
    public int UnreadMessagesCount => chatProvider.Exists() && chatProvider.Initialized ? chatProvider.ChatData!.Quantity : 0;

    public override ulong Version => base.Version + Versions.Of(socialProvider) + Versions.Of(chatData);

    private ChatData? chatData => chatProvider.Exists() ? chatProvider.ChatData : null;

    public void Dispose()
    {
        if (socialProvider.Exists())
        {
            socialProvider.OnIncomingFriendInviteAdded -= note;
            socialProvider.OnIncomingFriendInviteRemoved -= note;
        }

        if (chatProvider.Exists())
        {
            chatProvider.OnPrivateMessageReceived -= note;
        }
    }

    /// <summary>
    /// A provider that is missing or not yet initialized adds 0: 3 invitations without a chat give
    /// 3.
    /// </summary>
    protected override int getCount() => FriendRequestsCount + UnreadMessagesCount;

    /// <summary>
    /// The event's type picks the overload. The argument is ignored, since the counts are read from
    /// the providers each time.
    /// </summary>
    private void note(FriendInvite invitation) => markDirty();

    private void note(IPrivateChatMessage message) => markDirty();
}
