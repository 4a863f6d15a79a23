using vrk.core.errors;

namespace vrk.core.zarnServer;

/// <summary>Sends a request to the game server and waits for the answer, or for the end of the session.</summary>
/// <param name="sessionProvider">The way to the server.</param>
/// <param name="messageToWrite">The request.</param>
/// <param name="responseFilter">Tells the answer from other messages of its type; null if there are none.</param>
/// <param name="dispatchOffline">Whether listeners of this client answer the request instead of the server.</param>
public class WriteToSessionAndAwaitResponse<TResponse>(
    SessionProvider sessionProvider, object messageToWrite, Func<TResponse, bool>? responseFilter = null, bool dispatchOffline = false)
    : WriteToSession(sessionProvider, messageToWrite, dispatchOffline), IFailable
    where TResponse : VRKEvent
{
    /// <summary>Null until the answer comes.</summary>
    public TResponse? Response { get; private set; }

    public virtual ErrorInfo Status { get; private set; }

    protected override void addResponseListeners() => listen<TResponse>(handleResponse);

    protected override void fail(ErrorInfo error) => Status = error;

    private void handleResponse(TResponse response)
    {
        // Others may have asked the same, and their answers can come before this request ends.
        if (WaitingForResponse && (responseFilter is null || responseFilter(response)))
        {
            Response = response;
            WaitingForResponse = false;
        }
    }
}

/// <summary>Sends a request to the game server and waits until it succeeds or fails, or until the session ends.</summary>
/// <inheritdoc cref="WriteToSessionAndAwaitResponse{TResponse}"/>
public class WriteToSessionAndAwaitResponse<TSuccessResponse, TFailureResponse>(
    SessionProvider sessionProvider,
    object messageToWrite,
    Func<TSuccessResponse, bool>? successFilter = null,
    Func<TFailureResponse, bool>? failureFilter = null,
    bool dispatchOffline = false) : WriteToSession(sessionProvider, messageToWrite, dispatchOffline)
    where TSuccessResponse : VRKEvent
    where TFailureResponse : VRKEvent
{
    public TSuccessResponse? SuccessResponse { get; private set; }

    public TFailureResponse? FailureResponse { get; private set; }

    /// <summary>An error only if there is no answer.</summary>
    public ErrorInfo ErrorInfo { get; private set; }

    public SessionResponseResult ResponseResult { get; private set; }

    /// <summary>How it ended, for whoever has asked on behalf of somebody else.</summary>
    /// <param name="refusalCode">The error's code if the server refuses.</param>
    /// <param name="reasonOf">What the server says then.</param>
    public ErrorInfo GetStatus(int refusalCode, Func<TFailureResponse, string?> reasonOf) =>
        FailureResponse is null ? ErrorInfo : new ErrorInfo { Code = refusalCode, Exception = new InvalidOperationException(reasonOf(FailureResponse)) };

    protected override void addResponseListeners()
    {
        listen<TSuccessResponse>(handleSuccess);
        listen<TFailureResponse>(handleFailure);
    }

    protected override void fail(ErrorInfo error) => (ResponseResult, ErrorInfo) = (SessionResponseResult.Error, error);

    private void handleSuccess(TSuccessResponse response)
    {
        if (WaitingForResponse && (successFilter is null || successFilter(response)))
        {
            (ResponseResult, SuccessResponse) = (SessionResponseResult.Success, response);
            WaitingForResponse = false;
        }
    }

    private void handleFailure(TFailureResponse response)
    {
        if (WaitingForResponse && (failureFilter is null || failureFilter(response)))
        {
            (ResponseResult, FailureResponse) = (SessionResponseResult.Failure, response);
            WaitingForResponse = false;
        }
    }
}

/// <summary>A request that is one given message.</summary>
public abstract class WriteToSession(SessionProvider sessionProvider, object messageToWrite, bool dispatchOffline)
    : RequestCommand(sessionProvider)
{
    protected sealed override void sendRequest()
    {
        if (dispatchOffline)
        {
            Session.DispatchOfflineMessage((VRKEvent)messageToWrite);
        }
        else
        {
            Session.Write(messageToWrite);
        }
    }
}
