using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Net.Sockets;
using vrk.core.json;
using vrk.core.notifications;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer;

/// <summary>A session whose messages are read in the background, ready to be taken one by one.</summary>
public sealed class AsyncZarnSession
{
    private readonly ZarnSession session;
    private readonly ConcurrentQueue<NetworkMessageEvent> messageQueue = [];
    private readonly Task reading;
    private volatile Exception? readException;

    public AsyncZarnSession(ZarnSession session)
    {
        this.session = session;
        reading = Task.Run(read);
    }

    /// <summary>Whether more messages may come.</summary>
    public bool Active => !reading.IsCompleted;

    public IReadOnlyDictionary<string, string> Options => session.Options;

    /// <inheritdoc cref="ZarnSession.Version"/>
    public string Version => session.Version;

    public AuthenticationResult? Authentication => session.Authentication;

    public ZarnTime ServerTimeNow => session.ServerTimeNow;

    public bool Reconnecting => session.Reconnecting;

    /// <summary>How long the server took to answer the last ping, in milliseconds, or has taken for the present one.</summary>
    public int LatencyAverage => session.LatencyAverage;

    /// <inheritdoc cref="ZarnSession.IsQuiet"/>
    public bool IsQuiet => session.IsQuiet;

    public SocketError SocketError => session.SocketError;

    public Exception? Exception => session.SocketException ?? readException;

    public ZarnSession.DisconnectReasons DisconnectReason =>
        session.DisconnectReason == ZarnSession.DisconnectReasons.UNKNOWN && Exception is not null
            ? ZarnSession.DisconnectReasons.Error
            : session.DisconnectReason;

    public TimeSpan GetElapsedSessionTime() => session.GetElapsedSessionTime();

    public bool GetNextMessage([NotNullWhen(true)] out NetworkMessageEvent? message) => messageQueue.TryDequeue(out message);

    public bool TryDequeueSilentReconnectEvent([NotNullWhen(true)] out VRKEvent? raised) => session.TryDequeueSilentReconnectEvent(out raised);

    public void Write(object message) => session.Write(message);

    public void ForceReconnect() => session.ForceReconnect();

    /// <inheritdoc cref="ZarnSession.Close"/>
    public void Close(ZarnSession.DisconnectReasons reason) => session.Close(reason);

    private async Task read()
    {
        try
        {
            while (await session.Read() is { } message)
            {
                if (message is AccountDuplicateLogin)
                {
                    session.Close(ZarnSession.DisconnectReasons.DuplicateLogin);
                    return;
                }

                // Read here, before anybody else can: whoever hears the message looks for this very one among the notifications.
                var payload = (message as Notification)?.Payload;
                messageQueue.Enqueue(message);

                if (payload is not null)
                {
                    messageQueue.Enqueue(payload);
                }
            }

            session.Close(ZarnSession.DisconnectReasons.ReadNull);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            readException = failure;

            // What was missed in a match can't be made up for; whoever comes back is told how it stands.
            session.Close(failure is VrkModelAnalysisException ? ZarnSession.DisconnectReasons.DataError : ZarnSession.DisconnectReasons.Error);
        }
    }
}
