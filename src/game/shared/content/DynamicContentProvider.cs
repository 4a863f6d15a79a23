using System.Collections;
using System.Globalization;
using vantrel.content.messages;
using vrk.core.errors;
using vrk.core.serverData;

namespace vantrel.content;

/// <summary>
/// Follows what the server changes while the player is signed in. The new content is fetched at once, but applied only when the
/// scene changes and nothing on screen depends on the old one.
/// </summary>
[LoadedAtSignIn(First = true)]
public sealed class DynamicContentProvider() : ServerData<DynamicVersions>(hearsOfChanges: true)
{
    /// <summary>What was fetched and what still is, in the order of the announcements.</summary>
    private readonly Queue<GetContentMessages> pendingContent = [];

    /// <summary>Those of them that have not begun.</summary>
    private readonly Queue<GetContentMessages> waiting = [];

    /// <summary>What waits for a change of screens that leaves nothing of the old one.</summary>
    private readonly Queue<ContentData> postponed = [];

    private Dictionary<string, int> versions = [];
    private bool fetching;
    private bool updateRunning;

    public bool HasPendingUpdates => pendingContent.Count + postponed.Count > 0;

    /// <summary>
    /// Applies all that is pending, and what is announced meanwhile. If that fails, the client's data is in doubt and the session ends.
    /// </summary>
    /// <param name="leavesScreen">Whether the old screen can go now. Else what takes the screen comes another time.</param>
    public IEnumerator ApplyPending(bool leavesScreen = true)
    {
        // While nobody hears the server, no answer can come. All this is in time for the next change of screens.
        if (session.QueueSuspended)
        {
            yield break;
        }

        if (updateRunning)
        {
            while (updateRunning)
            {
                yield return null;
            }

            yield break;
        }

        updateRunning = true;

        try
        {
            var ready = new Queue<ContentData>();

            while (true)
            {
                if (ready.Count == 0 && pendingContent.TryPeek(out var fetch))
                {
                    while (!fetch.Completed)
                    {
                        if (session.QueueSuspended)
                        {
                            yield break;
                        }

                        yield return null;
                    }

                    // The end of the session drops them all.
                    pendingContent.TryDequeue(out _);

                    foreach (var fetched in fetch.ContentMessages)
                    {
                        (fetched.TakesTheScreen ? postponed : ready).Enqueue(fetched);
                    }

                    continue;
                }

                if (!ready.TryDequeue(out var message) && !(leavesScreen && postponed.TryDequeue(out message)))
                {
                    yield break;
                }

                if (message.CreateUpdate()?.WithExceptionHandling() is not { } update)
                {
                    continue;
                }

                foreach (var step in update)
                {
                    yield return step;
                }

                if (update.Status.Failed)
                {
                    giveUp(message, update.Status);
                    yield break;
                }
            }
        }
        finally
        {
            updateRunning = false;
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<ContentDataNotify>(fetchIfChanged);
    }

    protected override void ask() => session.WriteSimpleMessage("GetDynamicVersions");

    protected override void take(DynamicVersions answer) => versions = answer.Versions;

    /// <summary>The next session begins with all of it.</summary>
    protected override void forget()
    {
        pendingContent.Clear();
        postponed.Clear();
        waiting.Clear();
    }

    private void fetchIfChanged(ContentDataNotify message)
    {
        if (!Initialized || !Array.Exists(message.contentUpdates, isNew))
        {
            return;
        }

        var fetch = new GetContentMessages();
        pendingContent.Enqueue(fetch);
        waiting.Enqueue(fetch);

        if (!fetching)
        {
            CommandUtil.Execute(fetchWaiting());
        }
    }

    private bool isNew(ContentNotify update) => !versions.TryGetValue(update.content, out var known) || known != update.revision;

    private IEnumerator fetchWaiting()
    {
        fetching = true;

        try
        {
            while (waiting.TryDequeue(out var fetch))
            {
                // Whatever happens to one, the others must not be waited for in vain.
                var attempt = fetch.WithExceptionHandling();

                foreach (var step in attempt)
                {
                    yield return step;
                }

                if (attempt.Status.Exception is { } failure)
                {
                    Log.Exception(failure);
                }
            }
        }
        finally
        {
            fetching = false;
        }
    }

    private void giveUp(ContentData message, ErrorInfo error)
    {
        Log.Error(string.Create(
            CultureInfo.InvariantCulture, $"{message.GetType().FullName} failed, code: {error.Code}, exception: {error.Exception}"));
        pendingContent.Clear();
        postponed.Clear();
        session.Terminate(ZarnSession.DisconnectReasons.DataError);
    }
}
