/*
 * Opens and closes the friends list through ChatData.ShowFriends, looking the chat provider up
 * again whenever the one it holds no longer exists.
 */
using vantrel.social.chat;
using vrk.engine.ui;

namespace vantrel.social;

/// <summary>For what opens and closes the list of friends.</summary>
public sealed class ToggleFriendList : Component
{
    private VantrelChatProvider? chat;

    private ChatData? data
    {
        get
        {
            if (!chat.Exists())
            {
                Finder.TryFind(out chat);
            }

            return chat.Exists() ? chat.ChatData : null;
        }
    }

    /// <summary>
    /// Without chat data the pattern is false, and nothing happens.
    /// </summary>
    public void Toggle() => SetFriendsListActive(data is { ShowFriends: false });

    public void SetFriendsListActive(bool shouldBeActive) => data?.ShowFriends = shouldBeActive;
}
