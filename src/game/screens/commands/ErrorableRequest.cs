using System.Collections;
using vantrel.notices;
using vrk.core.errors;

namespace vantrel.commands;

/// <summary>
/// A request of the player's, with steps before and after it. It shows nothing: its caller reads the outcome, or has the player read it.
/// </summary>
public abstract class ErrorableRequest : RequestCommand, IFailable, IReceivesInterrupt
{
    /// <summary>Why the request failed; null if it did not.</summary>
    public virtual string? Error { get; protected set; }

    /// <summary>Whether it failed since the server said nothing, so that the player can ask again.</summary>
    public bool IsUnanswered => Error == LATE;

    public abstract ErrorInfo Status { get; }

    /// <summary>Tells the player why they haven't got what they have asked for.</summary>
    /// <returns>Whether they haven't.</returns>
    public bool TellFailure()
    {
        // Whoever has lost their session reads that instead, and begins anew.
        if (Error is not null && Session.Initialized)
        {
            Toaster.Refuse(Error);
        }

        return Error is not null;
    }

    /// <summary>Somebody doesn't wait any longer.</summary>
    public void Interrupted() => giveUp(new TimeoutException(LATE));

    protected override IEnumerator execute()
    {
        foreach (var step in preRequest())
        {
            yield return step;
        }

        foreach (var step in base.execute())
        {
            yield return step;
        }

        foreach (var step in postResponse())
        {
            yield return step;
        }

        requestComplete();
    }

    /// <summary>Runs before the request is sent.</summary>
    protected virtual IEnumerator preRequest() => new Noop();

    /// <summary>Runs when the answer is there, or none will come.</summary>
    protected virtual IEnumerator postResponse() => new Noop();

    protected virtual void requestComplete()
    {
    }

    protected override void fail(ErrorInfo error) => Error = error.Exception?.Message;

    protected override string explain(SessionProvider.Disconnected end) => $"Disconnected: {end.Reason}";

    /// <summary>What was begun before the request must be ended after it, so a request that cannot be sent goes on to its last steps.</summary>
    protected sealed override void send()
    {
        try
        {
            base.send();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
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
        listen<TSuccessMessage>(onSuccess);
        listen<TErrorMessage>(onError);
    }

    /// <summary>Tells the answer from other messages of its type.</summary>
    protected virtual bool isAnswer(TSuccessMessage message) => true;

    /// <summary>The same for refusals.</summary>
    protected virtual bool isRefusal(TErrorMessage message) => true;

    /// <returns>Null where something else tells the player.</returns>
    protected abstract string? getErrorMessage(TErrorMessage message);

    private void onSuccess(TSuccessMessage message)
    {
        if (isAnswer(message))
        {
            Response = message;
            WaitingForResponse = false;
        }
    }

    private void onError(TErrorMessage message)
    {
        if (isRefusal(message))
        {
            WaitingForResponse = false;
            Error = getErrorMessage(message);
        }
    }
}
