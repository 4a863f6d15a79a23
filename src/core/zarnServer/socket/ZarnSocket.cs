using System.Globalization;
using System.Net.Sockets;
using System.Text;
using vrk.core.errors;

namespace vrk.core.zarnServer.socket;

/// <summary>
/// The long-lived connection to a game server. When the line breaks and the server allows it, the socket goes on over a new
/// one, with nothing lost and nothing doubled. Usable from every thread; one at a time reads.
/// </summary>
public sealed partial class ZarnSocket : ISocket, IDisposable
{
    private static readonly byte[] pingBody = """{"name":"Ping","value":null}"""u8.ToArray();

    private readonly Lock lockObject = new();
    private readonly TimeProvider time;
    private readonly Dialer dialer;
    private readonly Heartbeat heartbeat;
    private readonly ZarnSocketLogConfiguration logConfiguration;
    private readonly ReadQueue readQueue;
    private readonly WriteQueue writeQueue = new();
    private readonly Ending closing = new();
    private volatile State currentState;
    private volatile ServerLine? line;

    public ZarnSocket(string hostname, int port, SocketOptions? options = null, ZarnSocketLogConfiguration? logConfiguration = null)
    {
        options ??= new SocketOptions();
        this.logConfiguration = logConfiguration ?? new ZarnSocketLogConfiguration();
        time = options.Time;
        dialer = new Dialer(hostname, port, options);
        heartbeat = new Heartbeat(time);
        readQueue = new ReadQueue(time);
    }

    private enum State
    {
        Initial,
        Connecting,
        Connected,

        /// <summary>Between two lines.</summary>
        Reconnecting,
        Closed,
    }

    /// <summary>What the server granted, and wants to see again on another line.</summary>
    public string Session { get; set; } = "";

    public bool IsConnected => currentState == State.Connected;

    /// <summary>Whether the socket has not been closed yet.</summary>
    public bool Active => currentState != State.Closed;

    /// <summary>How long the server took to answer the last ping, in milliseconds, or has taken for the present one.</summary>
    public int LatencyAverage => heartbeat.LatencyAverage;

    /// <summary>Hears the server's time with each answer to a ping, on any thread.</summary>
    public Action<ZarnTime>? ServerTimeTold { get; set; }

    /// <summary>Whether both sides acknowledge what arrives.</summary>
    public bool RequireRequestAcknowledgement => writeQueue.KeepsUnacked;

    /// <summary>
    /// Whether nothing is on its way: all that was written has arrived, and all that has come was read. Never once the socket is closed, which forgets
    /// what has not left.
    /// </summary>
    public bool IsQuiet => writeQueue.HasArrived && readQueue.IsRead && Active;

    public SocketError SocketError { get; private set; } = SocketError.NotConnected;

    /// <summary>What went wrong last, unless it has been made up for.</summary>
    public Exception? Exception { get; private set; }

    public async Task Connect(CancellationToken cancel)
    {
        lock (lockObject)
        {
            currentState = currentState switch
            {
                State.Initial => State.Connecting,
                State.Closed => throw new InvalidOperationException("This ZarnSocket has already been closed!"),
                _ => throw new InvalidOperationException("Connect already called on socket."),
            };
        }

        try
        {
            using var either = CancellationTokenSource.CreateLinkedTokenSource(cancel, closing.Token);
            use(await dialer.Open(either.Token));
        }
        catch (Exception failure)
        {
            note(failure);
            Close();
            throw;
        }
    }

    /// <summary>Takes over what the server has decided about the connection.</summary>
    public void SetClientOptions(IReadOnlyDictionary<string, string>? clientOptions)
    {
        writeQueue.KeepsUnacked = isSet("ackAllRequests");
        readQueue.DropsDuplicates = isSet("DropDuplicateReads");
        reconnectEnabled = isSet("ReconnectEnabled");

        if (clientOptions?.GetValueOrDefault("ReconnectAttemptDuration") is { } duration)
        {
            reconnectAttemptDuration =
                int.TryParse(duration, NumberStyles.Integer, CultureInfo.InvariantCulture, out var milliseconds) && milliseconds > 0
                    ? TimeSpan.FromMilliseconds(milliseconds)
                    : DEFAULT_RECONNECT_DURATION;
        }

        bool isSet(string option) => clientOptions?.GetValueOrDefault(option) == "true";
    }

    /// <summary>Sends a message as it is now. While the line is broken it waits.</summary>
    public void Write(object message)
    {
        writeQueue.Add(RawWriter.GetMessageBytes(message));
        logConfiguration.Log(ZarnSocketLogConfiguration.LogType.Serialize, message);
    }

    public void AcknowledgeServerRequest(uint requestID) => writeQueue.Add(RawFlags.AcknowledgeRequest, requestID, []);

    /// <summary>
    /// The next message of the server; null once the socket is closed and all that came before has been read. One that
    /// cannot be read closes the socket.
    /// </summary>
    public async ValueTask<NetworkMessageEvent?> Read(CancellationToken cancel = default)
    {
        try
        {
            var message = await readQueue.Read(cancel);

            if (message is not null)
            {
                logConfiguration.Log(ZarnSocketLogConfiguration.LogType.Deserialize, message);
            }

            return message;
        }
        catch (Exception failure) when (failure is not OperationCanceledException)
        {
            note(failure);
            Close();
            throw;
        }
    }

    /// <summary>Ends the connection for good, without waiting for anything.</summary>
    public void Close()
    {
        ServerLine? last;

        lock (lockObject)
        {
            if (currentState == State.Closed)
            {
                return;
            }

            (currentState, last, line) = (State.Closed, line, null);
        }

        closing.Tell();
        last?.Dispose();
        writeQueue.Clear();
        readQueue.Complete();
    }

    public void Dispose() => Close();

    /// <param name="next">A line on which the server has this session.</param>
    /// <param name="regained">Tells of that, if it was not always so.</param>
    private void use(ServerLine next, SilentReconnectSucceded? regained = null)
    {
        lock (lockObject)
        {
            if (currentState == State.Closed)
            {
                next.Dispose();
                throw new OperationCanceledException("The socket was closed meanwhile.");
            }

            (currentState, line) = (State.Connected, next);
            SocketError = SocketError.Success;
            Exception = null;
            next.Start(writeQueue);

            if (regained is not null)
            {
                silentReconnectEvents.Enqueue(regained);
            }
        }

        run(next, () => next.Sending);
        run(next, () => receive(next));
        run(next, () => ping(next));
    }

    /// <summary>Does some of the work on a line. If it fails, the line is lost.</summary>
    private void run(ServerLine used, Func<Task> work) => Background.Run(async () =>
    {
        try
        {
            await work();
        }
        catch (Exception failure)
        {
            lose(used, failure);
        }
    });

    private async Task receive(ServerLine used)
    {
        while (await used.Read(used.Over) is { } frame)
        {
            take(frame);
        }

        if (used.IsBroken)
        {
            throw new SocketException((int)SocketError.ConnectionReset);
        }

        // To the server the session is over.
        if (used == line)
        {
            note(new SocketException((int)SocketError.ConnectionRefused));
            Close();
        }
    }

    private async Task ping(ServerLine used)
    {
        await heartbeat.Beat(() => writeQueue.Add(RawFlags.PingPong, 0, pingBody), () => canReconnect, used.Over);
        throw new SocketException((int)SocketError.TimedOut);
    }

    private void take(in RawMessage frame)
    {
        heartbeat.Hear(frame.IsPingPong);

        if (frame.IsPingPong)
        {
            if (frame.Deserialize() is Pong { Timestamp: > 0 } pong)
            {
                ServerTimeTold?.Invoke(ZarnTime.FromMilliseconds((long)pong.Timestamp));
            }

            return;
        }

        if (frame.Flags.HasFlag(RawFlags.ConnectionError))
        {
            Log.Warning($"Received Connection Error {Encoding.UTF8.GetString(frame.Body)}");
            Close();
        }
        else if (frame.Flags.HasFlag(RawFlags.AcknowledgeRequest))
        {
            writeQueue.Acknowledge(frame.RequestID);
        }
        else
        {
            // First of all: what is acknowledged does not come again, and would be missed by the next line if this one is slow.
            readQueue.Add(frame);

            // Also what has come before: the server repeats it until it hears that it has arrived.
            if (RequireRequestAcknowledgement)
            {
                AcknowledgeServerRequest(frame.RequestID);
            }
        }
    }

    /// <summary>Remembers what went wrong, and its cause in the network if it has one.</summary>
    private void note(Exception failure)
    {
        var cause = ExceptionUtil.GetInnerExceptionOfType<SocketException>(failure);
        Exception = cause ?? failure;
        SocketError = cause?.SocketErrorCode ?? SocketError.SocketError;
    }
}
