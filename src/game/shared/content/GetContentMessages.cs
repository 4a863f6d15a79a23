using System.Collections;
using vantrel.content.messages;
using vrk.core.commands;
using vrk.core.services;
using vrk.core.zarnServer;

namespace vantrel.content;

/// <summary>
/// Asks for the changed content and waits until all of it is there. The server doesn't say which request an answer belongs to, so
/// only one may run at a time.
/// </summary>
public sealed class GetContentMessages : Command
{
    private readonly List<ContentData> contentMessages = [];
    private bool completed;
    private bool disconnected;

    /// <summary>The content in the order in which it came. Nothing if the session ended in between: a part could be worse than none.</summary>
    public IReadOnlyList<ContentData> ContentMessages => completed ? contentMessages : [];

    protected override IEnumerator execute()
    {
        var session = Finder.FindOrThrow<SessionProvider>();

        if (!session.Initialized)
        {
            yield break;
        }

        session.AddListener<ContentData>(contentMessages.Add);
        session.AddListener<ContentCompleted>(complete);
        session.AddListener<SessionProvider.Disconnected>(giveUp);

        try
        {
            session.Write(new GetContentData { Locale = TextLocalization.CurrentLocale.ToString() });

            while (!completed && !disconnected)
            {
                yield return null;
            }
        }
        finally
        {
            session.RemoveListener<ContentData>(contentMessages.Add);
            session.RemoveListener<ContentCompleted>(complete);
            session.RemoveListener<SessionProvider.Disconnected>(giveUp);
        }
    }

    private void complete() => completed = true;

    private void giveUp() => disconnected = true;
}
