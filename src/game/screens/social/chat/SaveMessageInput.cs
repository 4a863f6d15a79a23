using System.Collections;
using vrk.core.account;
using vrk.engine.ui;

namespace vantrel.social.chat;

/// <summary>Keeps what the player has written to a friend but not sent, until they write to another one.</summary>
public sealed class SaveMessageInput : VersionedSubscriber<ChatData>
{
    private InputField field = null!;
    private AccountID? writtenTo;

    /// <summary>For the field, when it changes.</summary>
    public void SaveCurrentMessageInput(string text)
    {
        if (Model is not null && !field.WasCancelled)
        {
            Model.SavedMessageInput = text;
        }
    }

    protected override void start() => field = this.GetComponentOrThrow<InputField>();

    protected override void onEnable()
    {
        base.onEnable();
        StartTask(restore());
    }

    protected override void modelChanged()
    {
        base.modelChanged();
        writtenTo = Model!.LastActiveChatFriend?.AccountID;
    }

    protected override void dirtyUpdate()
    {
        var writesTo = Model!.LastActiveChatFriend?.AccountID;

        if (!Equals(writesTo, writtenTo))
        {
            writtenTo = writesTo;
            field.SetQuietly(Model.SavedMessageInput);
        }
    }

    private IEnumerator restore()
    {
        while (Model is null)
        {
            yield return null;
        }

        field.SetQuietly(Model.SavedMessageInput);
    }
}
