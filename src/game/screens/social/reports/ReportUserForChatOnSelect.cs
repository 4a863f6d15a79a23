using System.Collections;
using System.Globalization;
using System.Text;
using vantrel.social.chat;
using vantrel.social.friends;
using vrk.engine.ui;

namespace vantrel.social.reports;

/// <summary>Reports the friend with whom the player talks, once they have written something.</summary>
public sealed class ReportUserForChatOnSelect : VersionedSubscriber<ChatData>
{
    [Authored]
    private Selectable button = null!;

    private Friend? friend;
    private bool hasWritten;
    private int length;

    /// <summary>What was said, the oldest first. What follows a break in a line can't be taken for a line of somebody else.</summary>
    public static string Describe(IEnumerable<VantrelChatMessage> messages)
    {
        var log = new StringBuilder();

        foreach (var message in messages)
        {
            log.Append(
                CultureInfo.InvariantCulture,
                $"{message.Sender}: {message.Message.ReplaceLineEndings("\n").Replace("\n", "\n    ", StringComparison.Ordinal)}\n");
        }

        return log.ToString();
    }

    public void Event_SendReport()
    {
        if (Model?.ActiveChatFriend is { } reported)
        {
            button.Interactable = false;
            CommandUtil.Execute(report(new ReportUserForChatCommand(Describe(Model.ActiveChatMessages), reported)));
        }
    }

    protected override void dirtyUpdate()
    {
        if (Model!.ActiveChatFriend is not { } active)
        {
            return;
        }

        if (active != friend)
        {
            (friend, hasWritten, length) = (active, false, 0);
        }

        if (!hasWritten && length != Model.ActiveChatMessages.Count)
        {
            length = Model.ActiveChatMessages.Count;
            hasWritten = Model.ActiveChatMessages.Any(static message => message is { SenderNameVisible: true, Outgoing: false });
        }

        button.Interactable = hasWritten;
    }

    private IEnumerator report(ReportUserForChatCommand command)
    {
        yield return command;

        // They may have thought better of it.
        if (button.Exists())
        {
            button.Interactable = hasWritten;
        }
    }
}
