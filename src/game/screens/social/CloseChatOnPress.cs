using vantrel.social.chat;

namespace vantrel.social;

/// <summary>A press beside the friends closes them.</summary>
public sealed class CloseChatOnPress : Component
{
    private VantrelChatProvider chat = null!;

    public void Event_Close() => chat.ChatData?.Close();

    protected override void OnStarted() => chat = VantrelChatProvider.Find();
}
