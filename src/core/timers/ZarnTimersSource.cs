/*
 * Keeps a local set of clocks in step with the messages of the game server. The constructor
 * subscribes a handler for each kind of message, and CleanupListeners takes the same handlers off
 * again. Handlers change the MutableTimer objects, while readers get their Timer views through
 * All. Both dictionaries hold the same keys, so every addition or removal must touch both.
 */
namespace vrk.core.timers;

/// <summary>The clocks that the game server tells of. Nobody asks for them: they come with the match.</summary>
public sealed class ZarnTimersSource : VersionedModel, ITimerSource
{
    private readonly SessionProvider sessionProvider;
    private readonly Dictionary<TimerID, MutableTimer> mutableTimers = [];
    private readonly Dictionary<TimerID, Timer> writableTimers = [];
    /// <summary>
    /// A live view over writableTimers, not a copy, so that dictionary is emptied and refilled but
    /// not replaced.
    /// </summary>
    private readonly IReadOnlyDictionary<TimerID, Timer> readOnly;

    public ZarnTimersSource(SessionProvider sessionProvider)
    {
        this.sessionProvider = sessionProvider;
        readOnly = writableTimers.AsReadOnly();
        sessionProvider.AddListener<CreateTimer>(create);
        sessionProvider.AddListener<ResetTimer>(reset);
        sessionProvider.AddListener<DeleteTimer>(delete);
        sessionProvider.AddListener<AddDuration>(addDuration);
        sessionProvider.AddListener<SetRate>(setRate);
        sessionProvider.AddListener<ChangeTimerEvent>(changeEvent);
        sessionProvider.AddListener<SessionProvider.Disconnected>(clear);
    }

    public bool Initialized => sessionProvider.Initialized;

    public IReadOnlyDictionary<TimerID, Timer> All =>
        Initialized ? readOnly : throw new InvalidOperationException("TimersSource not initialized!");

    /// <summary>
    /// Adds the session's version, so a change there also shows to readers who compare versions.
    /// </summary>
    public override ulong Version => base.Version + sessionProvider.Version;

    public void Request()
    {
    }

    /// <summary>Ends following the server.</summary>
    public void CleanupListeners()
    {
        if (!sessionProvider.Exists())
        {
            return;
        }

        sessionProvider.RemoveListener<CreateTimer>(create);
        sessionProvider.RemoveListener<ResetTimer>(reset);
        sessionProvider.RemoveListener<DeleteTimer>(delete);
        sessionProvider.RemoveListener<AddDuration>(addDuration);
        sessionProvider.RemoveListener<SetRate>(setRate);
        sessionProvider.RemoveListener<ChangeTimerEvent>(changeEvent);
        sessionProvider.RemoveListener<SessionProvider.Disconnected>(clear);
    }

    private void create(CreateTimer message)
    {
        if (!Initialized || message.NewTimer is not { } record)
        {
            return;
        }

        if (mutableTimers.TryGetValue(record.ID, out var known))
        {
            // The known clock is reset in place, so views already handed out keep following it.
            Log.Warning($"CreateTimer received for existing timer: {record.ID}");
            known.Reset(record);
            return;
        }

        // Passes the method, not a time, so the clock can ask for the server time whenever it
        // needs it.
        var timer = new MutableTimer(record, getServerTime);
        mutableTimers.Add(timer.ID, timer);
        writableTimers.Add(timer.ID, timer.AsReadOnly);
        markDirty();
    }

    private void reset(ResetTimer message)
    {
        if (message.Timer is { } record)
        {
            find(record.ID)?.Reset(record);
        }
    }

    private void delete(DeleteTimer message)
    {
        if (find(message.ID) is { } timer)
        {
            mutableTimers.Remove(timer.ID);
            writableTimers.Remove(timer.ID);
            markDirty();
        }
    }

    /// <summary>
    /// The message counts in milliseconds: 1500 adds 1.5 seconds. Like a reset or a new rate, this
    /// doesn't mark the source dirty; Timer has a Version of its own.
    /// </summary>
    private void addDuration(AddDuration message) =>
        find(message.ID)?.AddDuration(TimeSpan.FromMilliseconds(message.AdditionalTime));

    private void setRate(SetRate message) => find(message.ID)?.SetRate(message.Rate, message.Timestamp);

    private void changeEvent(ChangeTimerEvent message) => find(message.ID)?.UpdateEvent(message.EventName, message.Remaining);

    /// <summary>
    /// Works on the dictionaries directly, because find gives null once the session is no longer
    /// initialized. With no clocks there is nothing to mark dirty.
    /// </summary>
    private void clear()
    {
        if (mutableTimers.Count > 0)
        {
            mutableTimers.Clear();
            writableTimers.Clear();
            markDirty();
        }
    }

    /// <summary>
    /// Gives null before the session is initialized and for a null or unknown ID, so the handlers
    /// then do nothing.
    /// </summary>
    private MutableTimer? find(TimerID? id) => Initialized && id is not null ? mutableTimers.GetValueOrDefault(id) : null;

    private ZarnTime getServerTime() => sessionProvider.Session.ServerTimeNow;
}
