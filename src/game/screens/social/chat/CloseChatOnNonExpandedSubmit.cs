namespace vantrel.social.chat;

/// <summary>After an answer the short conversation is over.</summary>
public sealed class CloseChatOnNonExpandedSubmit : Component
{
    public void Event_CloseChatOnSubmit()
    {
        if (VantrelChatProvider.Find() is { Collapsed: true, ChatData: { } chat })
        {
            chat.HideChat();
        }
    }
}
