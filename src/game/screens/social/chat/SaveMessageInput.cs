using vantrel.social.friends;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Has in its field what the player has written to the friend with whom they talk, but not sent.</summary>
public sealed class SaveMessageInput : VersionedSubscriber<ChatData>
{
    private InputField field = null!;
    private Friend? receiver;

    /// <summary>For the field, when it changes.</summary>
    public void SaveCurrentMessageInput(string text)
    {
        // Another conversation may have opened since the last frame: this wasn't meant for that friend.
        if (Model is { } chat && chat.LastActiveChatFriend == receiver && !field.WasCancelled)
        {
            chat.SavedMessageInput = text;
        }
    }

    protected override void start() => field = this.GetComponentOrThrow<InputField>();

    protected override void dirtyUpdate()
    {
        receiver = Model!.LastActiveChatFriend;
        field.SetQuietly(Model.SavedMessageInput);
    }
}
