using System.Net.Sockets;
using vrk.core.errors;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.gateway;
using vrk.core.zarnServer.socket;

namespace vrk.core.zarnServer;

/// <summary>
/// Connects and signs in, both in the background. Whoever started it looks at the state in each frame. An attempt that takes
/// too long comes to nothing, and closing ends it at once.
/// </summary>
public sealed class AsyncConnection(IZarnConnector connector) : IDisposable
{
    private readonly IZarnConnector connector = connector ?? throw new ArgumentNullException(nameof(connector));
    private readonly Lock turn = new();
    private Ending attempt = new();
    private volatile State currentState;
    private volatile ZarnSession? session;

    public enum State
    {
        INITIAL = 0,
        Connecting = 1,
        ReadyForAuthentication = 2,
        Authenticating = 3,
        Authenticated = 4,
        Closed = 5,
        Disposed = 6,
    }

    public State CurrentState => currentState;

    /// <summary>Null until there is a connection, and after it was closed.</summary>
    public ZarnSession? Session => session;

    /// <summary>Begins to connect. The state then becomes <see cref="State.ReadyForAuthentication"/> or <see cref="State.Closed"/>.</summary>
    public void StartConnect()
    {
        lock (turn)
        {
            currentState = currentState switch
            {
                State.INITIAL or State.Closed => State.Connecting,
                State.Disposed => throw new InvalidOperationException("Connection is Disposed."),
                _ => throw new InvalidOperationException("Connection is busy."),
            };
            attempt = new Ending();
            var present = attempt.Token;
            Background.Run(() => connect(present));
        }
    }

    /// <summary>
    /// Begins to sign in. The state then becomes <see cref="State.Authenticated"/>, or once more
    /// <see cref="State.ReadyForAuthentication"/>, and the session knows why.
    /// </summary>
    public void StartAuthenticating(IZarnAuthenticator authenticator, ICredentials credentials)
    {
        lock (turn)
        {
            if (currentState != State.ReadyForAuthentication)
            {
                throw new InvalidOperationException("Not ready for authentication.");
            }

            currentState = State.Authenticating;
            var (present, connected) = (attempt.Token, session!);
            Background.Run(() => authenticate(connected, authenticator, credentials, present));
        }
    }

    /// <summary>Ends the connection, or the attempt to make one.</summary>
    public void Close(ZarnSession.DisconnectReasons reason)
    {
        ZarnSession? last;

        lock (turn)
        {
            if (currentState is State.Closed or State.Disposed)
            {
                return;
            }

            currentState = State.Closed;
            (last, session) = (session, null);
            attempt.Tell();
        }

        last?.Close(reason);
    }

    /// <summary>Closes for good.</summary>
    public void Dispose()
    {
        Close(ZarnSession.DisconnectReasons.Logout);
        currentState = State.Disposed;
    }

    private async Task connect(CancellationToken cancel)
    {
        ZarnSession? connected = null;

        try
        {
            connected = await connector.Connect(cancel);
        }
        catch (OperationCanceledException)
        {
        }
        catch (Exception failure)
        {
            ExceptionUtil.LogNetworkException(failure, networkFailureAsWarning: true);
        }

        if (!finish(connected is null ? State.Closed : State.ReadyForAuthentication, connected, cancel))
        {
            connected?.Close(ZarnSession.DisconnectReasons.Logout);
        }
    }

    private async Task authenticate(ZarnSession connected, IZarnAuthenticator authenticator, ICredentials credentials, CancellationToken cancel)
    {
        var succeeded = false;

        try
        {
            succeeded = await SessionRequest.InTime(limited => authenticator.Authenticate(connected, credentials, limited), cancel);
        }
        catch (SocketException)
        {
            // An answer that comes now must not be taken for that to the next attempt.
            Close(ZarnSession.DisconnectReasons.Timeout);
        }
        catch (Exception ended) when (ended is IOException or OperationCanceledException)
        {
        }
        catch (Exception failure)
        {
            Log.Error($"Exception while authenticating: {failure}");
        }

        finish(succeeded ? State.Authenticated : State.ReadyForAuthentication, connected, cancel);
    }

    /// <returns>False if the attempt was given up meanwhile.</returns>
    private bool finish(State next, ZarnSession? connected, CancellationToken cancel)
    {
        lock (turn)
        {
            if (cancel.IsCancellationRequested)
            {
                return false;
            }

            (session, currentState) = (connected, next);
            return true;
        }
    }
}
