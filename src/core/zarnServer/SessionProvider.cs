using System.Net.Sockets;
using vrk.core.application;
using vrk.core.data;
using vrk.core.logging;
using vrk.core.time;
using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer;

/// <summary>
/// The one door to the game server. Listeners get the messages of their type and of types derived from it, one message
/// after the other, in the per-frame hook. They are held weakly, and the last added is called first.
/// </summary>
public class SessionProvider : DataProvider, ISessionWriter, IClientErrorHandler, IBlockingApplicationQuitHandler
{
    private const int MAX_ERROR_MESSAGE_CHARS = 256000;

    /// <summary>In seconds. In a longer frame the whole machine may have stood still, and what was sent meanwhile is heard only after it.</summary>
    private const double longestListening = 1;

    private readonly EventHandlers handlers = new();
    private IMessageToCommandFactory? messageFactory;
    private AsyncZarnSession? session;
    private bool reportsEnd;

    /// <summary>Whether there is a session, and messages can be written.</summary>
    public override bool Initialized
    {
        get => session is { Active: true };
        protected set => throw new InvalidOperationException("Use Session setter instead.");
    }

    /// <summary>The session; an error if there is none. One that has just ended is there until its end is reported.</summary>
    public virtual AsyncZarnSession Session => session ?? throw new InvalidOperationException("Session not initialized.");

    /// <summary>The part of this frame's time in which the server could be heard. No other counts for whoever waits for it.</summary>
    public static double ListeningDelta => Finder.TryFind(out SessionProvider? provider) && provider.Reconnecting
        ? 0
        : Math.Min(Time.UnscaledDelta, longestListening);

    /// <summary>Whether the line is broken and another one is looked for. Nothing can come meanwhile.</summary>
    public virtual bool Reconnecting => session is { Active: true, Reconnecting: true };

    /// <summary>Whether received messages wait.</summary>
    public bool QueueSuspended { get; private set; }

    /// <summary>Why the last session ended; null before the first end.</summary>
    public ZarnSession.DisconnectReasons? LastDisconnect { get; private set; }

    /// <summary>Gets every message before the listeners do.</summary>
    public IMessageToCommandFactory? MessageFactory
    {
        set
        {
            if (messageFactory is not null && value is not null)
            {
                Log.Warning($"Overriding existing message factory {messageFactory.GetType().Name} with {value.GetType().Name}");
            }

            messageFactory = value;
        }
    }

    public static SessionProvider Find() => Finder.FindOrThrow<SessionProvider>();

    /// <summary>What the server granted with the session.</summary>
    public virtual IReadOnlyDictionary<string, string> Options => Session.Options;

    /// <summary>The server's clock. Only while there is a session.</summary>
    public virtual ZarnTime ServerTimeNow => Session.ServerTimeNow;

    /// <summary>Null before the player has signed in.</summary>
    public SessionID? SessionID => session?.Authentication?.Success?.SessionID;

    /// <summary>A message that consists of its name.</summary>
    public static IReadOnlyDictionary<string, object?> GenerateSimpleMessage(string messageName) =>
        new OrderedDictionary<string, object?> { ["name"] = messageName, ["value"] = null };

    /// <summary>Takes over a session in which the player has signed in.</summary>
    public void Initialize(ZarnSession newSession)
    {
        if (Initialized)
        {
            throw new InvalidOperationException("Close the prevous connection before opening a new connection!");
        }

        // Whoever keeps something for a session must hear of its end before the next one begins.
        reportEnd();
        session = new AsyncZarnSession(newSession);
        ServerClock.SetTime(newSession.ServerTimeNow.Timestamp);
        markDirty();
        dispatch(new Connected());
    }

    public void AddListener<T>([HeldWeakly] Action callback)
        where T : VRKEvent => handlers.AddHandler(typeof(T), callback, withParam: false);

    public void AddListener<T>([HeldWeakly] Action<T> callback)
        where T : VRKEvent => handlers.AddHandler(typeof(T), callback, withParam: true);

    public void RemoveListener<T>(Action callback)
        where T : VRKEvent => handlers.RemoveHandler(typeof(T), callback, withParam: false);

    public void RemoveListener<T>(Action<T> callback)
        where T : VRKEvent => handlers.RemoveHandler(typeof(T), callback, withParam: true);

    /// <summary>
    /// Sends a message as it is now. Only while there is a session; nobody can know at once that it has ended, so the message is lost then.
    /// </summary>
    public virtual void Write(object message) => Session.Write(message);

    public virtual void WriteSimpleMessage(string messageName) => Write(GenerateSimpleMessage(messageName));

    /// <summary>Gives the listeners a message as if it had come from the server. That needs no session.</summary>
    /// <param name="message">The message.</param>
    /// <param name="sanitize">Whether they get a copy, made as if the message had travelled.</param>
    public void DispatchOfflineMessage(VRKEvent message, bool sanitize = true)
    {
        if (sanitize)
        {
            message = JSON.Deserialize(JSON.ToJSON(message)) as VRKEvent
                ?? throw new ArgumentException($"{message.GetType().Name} is no message of the server.", nameof(message));
        }

        makeCommand(message);
        dispatch(message);
    }

    /// <summary>Lets received messages wait, from the next one on.</summary>
    public void SuspendQueue() => QueueSuspended = true;

    public void ResumeQueue() => QueueSuspended = false;

    /// <summary>Ends the session, if there is one. The listeners hear of it in a later frame, with the first reason that was given.</summary>
    public virtual void Terminate(ZarnSession.DisconnectReasons reason = ZarnSession.DisconnectReasons.Error) => session?.Close(reason);

    public void Logout() => Terminate(ZarnSession.DisconnectReasons.Logout);

    /// <summary>What the player has just done arrives first, although the line is broken at the moment.</summary>
    public Command HandleBlockingApplicationQuit() => new While(() => Initialized && !Session.IsQuiet);

    /// <summary>Tells the server of an error in the client.</summary>
    public virtual void HandleError(string errorMessage, string stackTrace, string additionalInfo)
    {
        if (Initialized)
        {
            Write(new LogClientError("ClientError", cut(errorMessage), new Dictionary<string, string>
            {
                ["Stack"] = cut(stackTrace),
                ["AdditionalInfo"] = cut(additionalInfo),
            }));
        }
    }

    protected override void OnStarted()
    {
        Engine.Current.Scenes.Loaded += cleanup;

        if (Finder.TryFind(out ClientErrorReporter? reporter))
        {
            reporter.RegisterErrorHandler(this);
        }
    }

    protected override void OnFrame()
    {
        // Looked at first: the last messages may come while the others are handled.
        var ended = session is { Active: false } ? session : null;

        while (!QueueSuspended && session is not null && session.GetNextMessage(out var message))
        {
            makeCommand(message);
            handlers.DispatchEvent(message);
        }

        while (session is not null && session.TryDequeueSilentReconnectEvent(out var raised))
        {
            dispatch(raised);
        }

        if (ended is not null && ended == session)
        {
            reportEnd();
        }
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused)
        {
            session?.ForceReconnect();
        }
    }

    protected override void OnDestroyed()
    {
        Engine.Current.Scenes.Loaded -= cleanup;
        handlers.Clear();
        session?.Close(ZarnSession.DisconnectReasons.Logout);

        if (Finder.TryFind(out ClientErrorReporter? reporter))
        {
            reporter.RemoveErrorHandler(this);
        }
    }

    protected void dispatch(VRKEvent message, bool logUnhandled = true)
    {
        if (!handlers.DispatchEvent(message) && logUnhandled && message is not LoggedClientError)
        {
            Log.Warning($"Dropping unhandled event: {message.GetType()}");
        }
    }

    private static string cut(string text) => text.Length >= MAX_ERROR_MESSAGE_CHARS ? text[..MAX_ERROR_MESSAGE_CHARS] : text;

    private void cleanup(Scene scene, LoadMode mode) => handlers.Cleanup(logCleanedTypes: Initialized);

    private void makeCommand(VRKEvent message)
    {
        if (messageFactory?.Create(message) is { } command)
        {
            CommandUtil.Execute(command);
        }
    }

    private void reportEnd()
    {
        // A listener may open the next session at once.
        if (session is not { } last || reportsEnd)
        {
            return;
        }

        reportsEnd = true;
        LastDisconnect = last.DisconnectReason;
        dispatch(new Disconnected
        {
            Reason = last.DisconnectReason,
            SocketError = last.SocketError,
            Exception = last.Exception,
            RecentLatencySamples = [last.LatencyAverage],
            SessionLength = last.GetElapsedSessionTime().TotalSeconds,
        });

        reportsEnd = false;

        if (session == last)
        {
            session = null;
            markDirty();
        }
    }

    /// <summary>There is a session now.</summary>
    public sealed class Connected : VRKEvent;

    /// <summary>The session has ended.</summary>
    public sealed class Disconnected : VRKEvent
    {
        public ZarnSession.DisconnectReasons Reason { get; init; }

        public SocketError SocketError { get; init; }

        /// <summary>What ended the session, if something went wrong.</summary>
        public Exception? Exception { get; init; }

        /// <summary>In milliseconds.</summary>
        public int[] RecentLatencySamples { get; init; } = [];

        /// <summary>In seconds.</summary>
        public double SessionLength { get; init; }
    }
}
