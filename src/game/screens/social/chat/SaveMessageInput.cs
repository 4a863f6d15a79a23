using vantrel.social.friends;
using vrk.core.ui.fields;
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
        if (Model is { } chat && chat.LastActiveChatFriend == receiver)
        {
            chat.SavedMessageInput = text;
        }
    }

    protected override void start() => field = this.GetComponentOrThrow<InputField>();

    protected override void dirtyUpdate()
    {
        receiver = Model!.LastActiveChatFriend;

        if (receiver is not null && Object.TryGetComponent<InputFieldHistory>(out var history))
        {
            history.TurnTo(receiver.AccountID);
        }

        field.SetQuietly(Model.SavedMessageInput);
    }
}
