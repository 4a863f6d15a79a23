using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Sends what the player has written to the friend with whom they talk.</summary>
public sealed class SendChatButton : Component
{
    [Authored]
    private InputField input = null!;

    public void SendChat() => Finder.FindOrThrow<ContactList>().SendChatMessage(input);
}
