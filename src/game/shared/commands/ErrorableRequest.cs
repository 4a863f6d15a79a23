using System.Collections;
using vrk.core.commands;
using vrk.core.errors;
using vrk.core.services;
using vrk.core.zarnServer;

namespace vantrel.commands;

/// <summary>
/// Sends a request to the game server and waits for its answer or the end of the session, without a time limit. It shows
/// nothing to the player: its caller reads the outcome.
/// </summary>
public abstract class ErrorableRequest : Command, IFailable
{
    public bool WaitingForResponse { get; protected set; } = true;

    /// <summary>Why the request failed; null if it did not.</summary>
    public virtual string? Error { get; protected set; }

    public abstract ErrorInfo Status { get; }

    protected SessionProvider Session { get; private set; } = null!;

    protected override IEnumerator execute()
    {
        Session = Finder.FindOrThrow<SessionProvider>();

        foreach (var step in preRequest())
        {
            yield return step;
        }

        try
        {
            addResponseListeners();
            sendRequest();

            while (WaitingForResponse)
            {
                yield return null;
            }
        }
        finally
        {
            removeResponseListeners();
        }

        foreach (var step in postResponse())
        {
            yield return step;
        }

        requestComplete();
    }

    /// <summary>Runs before the request is sent.</summary>
    protected virtual IEnumerator preRequest() => new Noop();

    /// <summary>Runs when the answer is there.</summary>
    protected virtual IEnumerator postResponse() => new Noop();

    protected virtual void requestComplete()
    {
    }

    protected abstract void addResponseListeners();

    protected abstract void removeResponseListeners();

    protected abstract void sendRequest();
}

/// <summary>A request that is answered by one of two messages.</summary>
public abstract class ErrorableRequest<TSuccessMessage, TErrorMessage> : ErrorableRequest
    where TSuccessMessage : VRKEvent
    where TErrorMessage : VRKEvent
{
    /// <summary>The answer; null until it is there, and after a failure.</summary>
    public TSuccessMessage? Response { get; private set; }

    public override ErrorInfo Status => Error is null ? ErrorInfo.NONE : new ErrorInfo { Exception = new InvalidOperationException(Error) };

    protected sealed override void addResponseListeners()
    {
        Session.AddListener<TSuccessMessage>(onSuccess);
        Session.AddListener<TErrorMessage>(onError);
        Session.AddListener<SessionProvider.Disconnected>(onDisconnected);
    }

    protected sealed override void removeResponseListeners()
    {
        Session.RemoveListener<TSuccessMessage>(onSuccess);
        Session.RemoveListener<TErrorMessage>(onError);
        Session.RemoveListener<SessionProvider.Disconnected>(onDisconnected);
    }

    protected abstract string getErrorMessage(TErrorMessage message);

    private void onSuccess(TSuccessMessage message)
    {
        Response = message;
        WaitingForResponse = false;
    }

    private void onError(TErrorMessage message)
    {
        WaitingForResponse = false;
        Error = getErrorMessage(message);
    }

    private void onDisconnected(SessionProvider.Disconnected ended)
    {
        WaitingForResponse = false;
        Error = $"Disconnected: {ended.Reason}";
    }
}
