namespace vantrel.social.chat;

/// <summary>For what closes a conversation.</summary>
public sealed class ToggleChat : Component
{
    public void ToggleOff() => VantrelChatProvider.Find().ChatData?.HideChat();
}
