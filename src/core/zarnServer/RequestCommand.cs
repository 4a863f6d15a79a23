using System.Collections;
using vrk.core.errors;

namespace vrk.core.zarnServer;

/// <summary>
/// Sends a request to the game server and waits until a message answers it, the session ends, or the server has been silent for too long. Whoever
/// answers within the call that sends is heard too.
/// </summary>
/// <param name="session">The way to the server; null for the scene's.</param>
public abstract class RequestCommand(SessionProvider? session = null) : Command
{
    /// <summary>What the player reads whom the server didn't answer.</summary>
    public const string LATE = "session.late";

    private readonly List<Action> endListening = [];

    /// <summary>False once the answer is there, or none can come any more.</summary>
    public bool WaitingForResponse { get; protected set; } = true;

    /// <summary>How long the server may take, in seconds. Only the time counts in which it can be heard.</summary>
    protected virtual double longestWait => 60;

    protected SessionProvider Session => session.Exists() ? session : SessionProvider.Find();

    protected override IEnumerator execute()
    {
        try
        {
            addResponseListeners();
            listen<SessionProvider.Disconnected>(handleDisconnect);
            send();

            for (var waited = 0.0; WaitingForResponse; waited += SessionProvider.ListeningDelta)
            {
                if (waited > longestWait)
                {
                    giveUp(new TimeoutException(LATE));
                    break;
                }

                yield return null;
            }
        }
        finally
        {
            endListening.ForEach(static end => end());
        }
    }

    /// <summary>Calls <see cref="listen"/> for each kind of message that belongs to the answer.</summary>
    protected abstract void addResponseListeners();

    protected abstract void sendRequest();

    /// <summary>Notes why there is no answer: the session ended, for one, or the request could not be sent.</summary>
    protected abstract void fail(ErrorInfo error);

    /// <summary>Has a method hear the messages of a type until the request is over. It says when that is.</summary>
    protected void listen<T>([HeldWeakly] Action<T> handler)
        where T : VRKEvent
    {
        var heard = Session;
        heard.AddListener(handler);
        endListening.Add(() => heard.RemoveListener(handler));
    }

    /// <summary>A request that cannot be sent has failed, and ends the command with the exception.</summary>
    protected virtual void send()
    {
        try
        {
            sendRequest();
        }
        catch (Exception failure)
        {
            giveUp(failure);
            throw;
        }
    }

    protected virtual string explain(SessionProvider.Disconnected end) => $"Disconnected. Reason: {end.Reason}";

    /// <summary>Ends the wait as a failure.</summary>
    protected void giveUp(Exception reason)
    {
        WaitingForResponse = false;
        fail(new ErrorInfo { Code = CoreErrors.UNEXPECTED_EXCEPTION, Exception = reason });
    }

    private void handleDisconnect(SessionProvider.Disconnected end) => giveUp(new InvalidOperationException(explain(end)));
}
