using vantrel.content.messages;
using vrk.core.errors;

namespace vantrel.content;

/// <summary>
/// Asks for the changed content and waits until all of it is there. The server doesn't say which request an answer belongs to, so
/// only one may run at a time.
/// </summary>
public sealed class GetContentMessages : RequestCommand
{
    private readonly List<ContentData> contentMessages = [];
    private bool completed;

    /// <summary>The content in the order in which it came. Nothing if the session ended in between: a part could be worse than none.</summary>
    public IReadOnlyList<ContentData> ContentMessages => completed ? contentMessages : [];

    /// <summary>It can be much, and nobody waits for it.</summary>
    protected override double longestWait => double.PositiveInfinity;

    protected override void addResponseListeners()
    {
        listen<ContentData>(contentMessages.Add);
        listen<ContentCompleted>(complete);
    }

    protected override void sendRequest()
    {
        if (Session.Initialized)
        {
            Session.Write(new GetContentData { Locale = TextLocalization.CurrentLocale.ToString() });
        }
        else
        {
            WaitingForResponse = false;
        }
    }

    protected override void fail(ErrorInfo error)
    {
    }

    private void complete(ContentCompleted message)
    {
        completed = true;
        WaitingForResponse = false;
    }
}
