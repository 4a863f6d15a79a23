/*
 * Switches a friend's presence icons and unread mark on or off. It redraws when the friend or the
 * chat data changes, since the version covers both.
 */
using vantrel.social.chat;
using vrk.engine.drawing;

namespace vantrel.social.friends;

/// <summary>Shows how a friend is, and whether they have written something that the player hasn't read.</summary>
public sealed class FriendStatusRenderer : VersionedSubscriber<Friend>
{
    [Authored]
    private List<StatusIcon> icons = [];

    [Authored]
    private SceneObject? unreadChatsIcon;

    private VantrelChatProvider chat = null!;

    /// <summary>
    /// Unread messages belong to the chat data, not the friend, so without its version here a new
    /// message would leave the mark as it was.
    /// </summary>
    protected override ulong version => base.version + Versions.Of(chat.ChatData);

    protected override void start() => chat = VantrelChatProvider.Find();

    protected override void dirtyUpdate()
    {
        foreach (var icon in icons)
        {
            // A presence that no entry names leaves all icons off.
            icon.Icon.SetActive(icon.Presence == Model!.CurrentStatus);
        }

        if (unreadChatsIcon.Exists())
        {
            // Initialized is asked first because ChatData is dereferenced right after it.
            unreadChatsIcon.SetActive(chat.Initialized && hasUnread(chat.ChatData!.UnreadIncomingChatMessages, Model!));
        }
    }

    /// <summary>
    /// Compares account IDs, and stops at the first match.
    /// </summary>
    private static bool hasUnread(IReadOnlyList<VantrelChatMessage> messages, Friend friend)
    {
        for (var i = 0; i < messages.Count; i++)
        {
            if (messages[i].Friend.AccountID.Equals(friend.AccountID))
            {
                return true;
            }
        }

        return false;
    }

    public sealed class StatusIcon
    {
        [Authored]
        public SceneObject Icon { get; set; } = null!;

        [Authored]
        public Presence Presence { get; set; }
    }
}
