using System.Collections;
using vrk.core.commands;
using vrk.core.errors;

namespace vrk.core.zarnServer;

/// <summary>Sends a request to the game server and waits for the answer, or for the end of the session.</summary>
/// <param name="sessionProvider">The way to the server.</param>
/// <param name="messageToWrite">The request.</param>
/// <param name="responseFilter">Tells the answer from other messages of its type; null if there are none.</param>
/// <param name="dispatchOffline">Whether listeners of this client answer the request instead of the server.</param>
public class WriteToSessionAndAwaitResponse<TResponse>(
    SessionProvider sessionProvider, object messageToWrite, Func<TResponse, bool>? responseFilter = null, bool dispatchOffline = false)
    : Command, IFailable
    where TResponse : VRKEvent
{
    /// <summary>Null until the answer comes.</summary>
    public TResponse? Response { get; private set; }

    public virtual ErrorInfo Status { get; private set; }

    protected override IEnumerator execute()
    {
        sessionProvider.AddListener<TResponse>(handleResponse);
        sessionProvider.AddListener<SessionProvider.Disconnected>(handleDisconnect);

        try
        {
            sessionProvider.Send(messageToWrite, dispatchOffline);

            while (Response is null && Status.Succeeded)
            {
                yield return null;
            }
        }
        finally
        {
            sessionProvider.RemoveListener<TResponse>(handleResponse);
            sessionProvider.RemoveListener<SessionProvider.Disconnected>(handleDisconnect);
        }
    }

    private void handleResponse(TResponse response)
    {
        if (responseFilter is null || responseFilter(response))
        {
            Response = response;
        }
    }

    private void handleDisconnect(SessionProvider.Disconnected end) => Status = end.ToErrorInfo();
}

/// <summary>Sends a request to the game server and waits until it succeeds or fails, or until the session ends.</summary>
/// <inheritdoc cref="WriteToSessionAndAwaitResponse{TResponse}"/>
public class WriteToSessionAndAwaitResponse<TSuccessResponse, TFailureResponse>(
    SessionProvider sessionProvider,
    object messageToWrite,
    Func<TSuccessResponse, bool>? successFilter = null,
    Func<TFailureResponse, bool>? failureFilter = null,
    bool dispatchOffline = false) : Command
    where TSuccessResponse : VRKEvent
    where TFailureResponse : VRKEvent
{
    public TSuccessResponse? SuccessResponse { get; private set; }

    public TFailureResponse? FailureResponse { get; private set; }

    /// <summary>An error only if the session ended.</summary>
    public ErrorInfo ErrorInfo { get; private set; }

    public SessionResponseResult ResponseResult { get; private set; }

    protected override IEnumerator execute()
    {
        sessionProvider.AddListener<TSuccessResponse>(handleSuccess);
        sessionProvider.AddListener<TFailureResponse>(handleFailure);
        sessionProvider.AddListener<SessionProvider.Disconnected>(handleDisconnect);

        try
        {
            sessionProvider.Send(messageToWrite, dispatchOffline);

            while (ResponseResult == SessionResponseResult.NONE)
            {
                yield return null;
            }
        }
        finally
        {
            sessionProvider.RemoveListener<TSuccessResponse>(handleSuccess);
            sessionProvider.RemoveListener<TFailureResponse>(handleFailure);
            sessionProvider.RemoveListener<SessionProvider.Disconnected>(handleDisconnect);
        }
    }

    private void handleSuccess(TSuccessResponse response)
    {
        if (successFilter is null || successFilter(response))
        {
            (ResponseResult, SuccessResponse) = (SessionResponseResult.Success, response);
        }
    }

    private void handleFailure(TFailureResponse response)
    {
        if (failureFilter is null || failureFilter(response))
        {
            (ResponseResult, FailureResponse) = (SessionResponseResult.Failure, response);
        }
    }

    private void handleDisconnect(SessionProvider.Disconnected end) =>
        (ResponseResult, ErrorInfo) = (SessionResponseResult.Error, end.ToErrorInfo());
}
