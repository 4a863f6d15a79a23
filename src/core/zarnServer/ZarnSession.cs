using System.Diagnostics.CodeAnalysis;
using System.Net.Sockets;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.messages;
using vrk.core.zarnServer.socket;

namespace vrk.core.zarnServer;

/// <summary>A session with a game server: the connection, and what the server granted.</summary>
public sealed class ZarnSession
{
    /// <summary>Answers take more or less time, and countdowns should not jump for that.</summary>
    private static readonly TimeSpan tolerance = TimeSpan.FromSeconds(2);

    private readonly ZarnSocket socket;
    private readonly Clock clock = Engine.Current.Clock;
    private readonly double start;
    private long correction;

    /// <param name="socket">Connected, with the grant's options set.</param>
    /// <param name="sessionInfo">What the server granted.</param>
    /// <param name="validAuthTypes">The ways in which players can sign in.</param>
    public ZarnSession(ZarnSocket socket, GrantedSession sessionInfo, IReadOnlyList<string> validAuthTypes)
    {
        ArgumentNullException.ThrowIfNull(socket);
        ArgumentNullException.ThrowIfNull(sessionInfo);
        ArgumentNullException.ThrowIfNull(validAuthTypes);
        this.socket = socket;
        start = clock.Real;
        Options = sessionInfo.Options;
        Version = sessionInfo.Version ?? "";
        ServerTimeAtSessionStart = ZarnTime.FromMilliseconds(sessionInfo.ServerTime);
        ValidAuthTypes = validAuthTypes;
        socket.ServerTimeTold = follow;
    }

    /// <summary>Why a session ended.</summary>
    public enum DisconnectReasons
    {
        UNKNOWN = 0,
        Error = 1,
        Logout = 2,
        DuplicateLogin = 3,
        Timeout = 4,

        /// <summary>A feature ended the session because what it received makes no sense.</summary>
        DataError = 5,

        /// <summary>The line was closed.</summary>
        ReadNull = 6,
    }

    /// <summary>How the last attempt to sign in ended; null before the first.</summary>
    public AuthenticationResult? Authentication { get; set; }

    public IReadOnlyDictionary<string, string> Options { get; }

    public IReadOnlyList<string> ValidAuthTypes { get; }

    /// <summary>The server's.</summary>
    public string Version { get; }

    public DisconnectReasons DisconnectReason { get; private set; }

    public ZarnTime ServerTimeAtSessionStart { get; }

    /// <summary>By the server's own clock, also after this machine has slept or somebody has set a clock.</summary>
    public ZarnTime ServerTimeNow => ServerTimeAtSessionStart + GetElapsedSessionTime() + TimeSpan.FromTicks(Volatile.Read(ref correction));

    /// <summary>Whether the connection is there, or may still come back.</summary>
    public bool Active => socket.Active;

    public bool Reconnecting => socket.Reconnecting;

    public int LatencyAverage => socket.LatencyAverage;

    /// <inheritdoc cref="ZarnSocket.IsQuiet"/>
    public bool IsQuiet => socket.IsQuiet;

    public SocketError SocketError => socket.SocketError;

    public Exception? SocketException => socket.Exception;

    public TimeSpan GetElapsedSessionTime() => TimeSpan.FromSeconds(clock.Real - start);

    public ValueTask<NetworkMessageEvent?> Read(CancellationToken cancel = default) => socket.Read(cancel);

    public void Write(object message) => socket.Write(message);

    public void ForceReconnect() => socket.ForceReconnect();

    public bool TryDequeueSilentReconnectEvent([NotNullWhen(true)] out VRKEvent? raised) => socket.TryDequeueSilentReconnectEvent(out raised);

    /// <summary>Ends the session. Of several reasons the first one stays.</summary>
    public void Close(DisconnectReasons reason)
    {
        if (DisconnectReason == DisconnectReasons.UNKNOWN)
        {
            DisconnectReason = reason;
        }

        socket.Close();
    }

    private void follow(ZarnTime told)
    {
        var difference = told - ServerTimeNow;

        // What was long on its way tells a time that is over.
        if (difference.Duration() > tolerance && socket.LatencyAverage < tolerance.TotalMilliseconds)
        {
            Interlocked.Add(ref correction, difference.Ticks);
        }
    }
}
