using vantrel.social.chat;

namespace vantrel.social;

/// <summary>Escape closes first the conversation, then the list of friends.</summary>
public sealed class HideChatHotkey : Component
{
    /// <summary>For the key, and whatever else leads back.</summary>
    public void Event_GoBack()
    {
        if (VantrelChatProvider.Find().ChatData is not { } data)
        {
            return;
        }

        if (data.ChatShown)
        {
            data.HideChat();
        }
        else
        {
            data.ShowFriends = false;
        }
    }
}
