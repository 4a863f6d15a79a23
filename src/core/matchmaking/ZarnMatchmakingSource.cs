using vrk.core.errors;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking.messages;

namespace vrk.core.matchmaking;

/// <summary>Writes the player's request to the game server, and follows what that says of it. Other kinds of matches add what else they hear.</summary>
public class ZarnMatchmakingSource : VersionedModel, IMatchmakingSource
{
    protected readonly SessionProvider session;
    private MatchmakingState? current;

    public ZarnMatchmakingSource(SessionProvider session)
    {
        this.session = session;
        session.AddListener<SessionProvider.Disconnected>(handleDisconnected);
        session.AddListener<MatchQueueEntered>(handleQueueEntered);
        session.AddListener<MatchQueueLeft>(handleQueueLeft);
        session.AddListener<ConfirmReadyForMatch>(handleConfirmReady);
        session.AddListener<MatchFound>(handleMatchFound);
        session.AddListener<SequenceMessage>(handleSequence);
        session.AddListener<MatchQueueJoinFailed>(handleJoinFailed);
        session.AddListener<DeckNotValidForQueue>(handleInvalidDeck);
        session.AddListener<GameDoesNotExist>(handleGameDoesNotExist);
        session.AddListener<MatchFailure>(handleMatchFailure);
        session.AddListener<MatchRequestSent>(handleRequestSent);
        session.AddListener<SpectatedMatchRequestSent>(handleRequestSent);
        session.AddListener<MatchRequestError>(handleRequestError);
        session.AddListener<MatchRequestCancelled>(handleRequestCancelled);
        session.AddListener<MatchRequestRejected>(handleRequestRejected);
        session.AddListener<MatchRequestWithSpecificClientFailed>(handleRequestFailed);
        session.AddListener<ObserveGameError>(handleObserveError);
        session.AddListener<StoppedObserving>(end);
    }

    public MatchmakingState? Current => current is { IsActive: true } ? current : null;

    /// <summary>
    /// Whether what is said of the match that the player asked for comes too late: they have given it up, or one that began without their doing has taken
    /// its place.
    /// </summary>
    private bool isTooLate => Current is null or { Status: Statuses.ReadyForGame or Statuses.InGame, Request: null or IRequestForGame };

    private MatchmakingState active => Current ?? throw new InvalidOperationException("An existing request does not exist");

    public MatchmakingState RequestMatch(IRequest request)
    {
        if (Current is not null)
        {
            throw new InvalidOperationException("An existing request is still active.");
        }

        session.Write(getRequestMessage(request) ?? throw new ArgumentException($"Request not supported: {request}", nameof(request)));
        current = new MatchmakingState(request);
        markDirty();
        return current;
    }

    public void CancelRequest()
    {
        if (!TryCancelRequest())
        {
            throw new InvalidOperationException($"Cancel not supported for request: {active.Request}:{active.Status}");
        }
    }

    public bool TryCancelRequest()
    {
        if (Current is not { Status: Statuses.Waiting or Statuses.Requesting } state || getCancelMessage(state) is not { } message)
        {
            return false;
        }

        if (state.Status == Statuses.Requesting)
        {
            Log.Warning("Cancel Request before queue has been enetered. Cancel may not succeed.");
        }

        state.BeginCancel();
        session.Write(message);
        markDirty();
        return true;
    }

    public void TerminateRequest(ErrorInfo reason) => fail(reason);

    /// <summary>What the server is sent; null if it knows no such request.</summary>
    protected virtual object? getRequestMessage(IRequest request) => request as IZarnRequest;

    /// <summary>What takes the request back; null if nothing can, or not yet.</summary>
    protected virtual object? getCancelMessage(MatchmakingState state) =>
        state.Request is IRequestToPlayer { Path: null or "" } ? null : (state.Request as ICancellableZarnRequest)?.GetCancelMessage();

    /// <summary>The server begins a match for which nobody here has asked.</summary>
    protected void beReadyFor(GameID game)
    {
        if (Current is not { } asked || asked.Game != game)
        {
            // Whoever has asked for another match hears that there will be none.
            current?.GiveWay();
            current = new MatchmakingState(request: null);
        }

        if (current!.Status == Statuses.Requesting)
        {
            current.BeginWait(null);
        }

        if (current.Status == Statuses.Waiting)
        {
            current.BeReady(game);
        }

        markDirty();
    }

    /// <summary>A game is over that may be the player's own.</summary>
    protected virtual void end(GameMessage message)
    {
        if (Current is { Status: Statuses.InGame } state && state.GameID == message.GameID)
        {
            state.End();
            markDirty();
        }
    }

    /// <summary>The server says no to what the player has asked for, which may be long over.</summary>
    protected void refuse(ErrorInfo error)
    {
        if (!isTooLate)
        {
            fail(error);
        }
    }

    /// <inheritdoc cref="refuse(ErrorInfo)"/>
    /// <param name="reason">What the player reads; null if the server says nothing.</param>
    protected void refuse(int code, LocalizableText? reason) =>
        refuse(new ErrorInfo { Code = code, Exception = reason is null ? null : new InvalidOperationException(reason.DisplayText) });

    protected void fail(ErrorInfo error)
    {
        active.Fail(error);
        markDirty();
    }

    private void handleDisconnected()
    {
        if (Current is not null)
        {
            fail(MatchmakingErrorCodes.TERMINATED);
        }
    }

    private void handleQueueEntered(MatchQueueEntered message)
    {
        if (!isTooLate)
        {
            active.BeginWait(new WaitStatus(TimeSpan.FromSeconds(message.EstimatedWaitTime)));
            markDirty();
        }
    }

    private void handleQueueLeft()
    {
        if (!isTooLate)
        {
            active.Cancel();
            markDirty();
        }
    }

    private void handleConfirmReady(ConfirmReadyForMatch message)
    {
        active.BeReady(message.GameID!);
        session.Write(new ReadyForMatchConfirmation(message));
        markDirty();
    }

    private void handleMatchFound(MatchFound message)
    {
        if (Current is null)
        {
            Log.Warning($"Match found while no request active. Previous state: {current?.Status.ToString() ?? "None"}!");
            current = new MatchmakingState(request: null);
        }

        current!.Play(message.GameID!);
        markDirty();
    }

    private void handleSequence(SequenceMessage message)
    {
        if (message.Msg is GameEnded ended)
        {
            end(ended);
        }
    }

    private void handleRequestSent(MatchRequestSent message)
    {
        if (Current is { Status: Statuses.Requesting, Request: IRequestToPlayer })
        {
            wait(message.Path);
        }
        else
        {
            // The player has given it up before the server had said what it calls it.
            session.Write(CancelMatchRequestWithSpecificClient.For(message.Path));
        }
    }

    private void handleRequestSent(SpectatedMatchRequestSent message) => wait(message.Path);

    /// <summary>Others have been asked, and nobody knows how long they need.</summary>
    private void wait(string? path)
    {
        (active.Request as IRequestToPlayer)?.Path = path;
        active.BeginWait(null);
        markDirty();
    }

    private void handleRequestCancelled(MatchRequestCancelled message) => refuse(message.Path, isRejected: false, MatchRequestFailureType.Canceled);

    private void handleRequestRejected(MatchRequestRejected message) => refuse(message.Path, isRejected: true, message.FailureType);

    private void refuse(string? path, bool isRejected, MatchRequestFailureType why)
    {
        if (Current is { Request: IRequestToPlayer request } state && request.Path == path)
        {
            state.BeRefused(isRejected, why);
            markDirty();
        }
    }

    private void handleRequestFailed(MatchRequestWithSpecificClientFailed message) => refuse(MatchmakingErrorCodes.OfRequestToPlayer(message.FailureType?.ID));

    private void handleObserveError(ObserveGameError message) => refuse(MatchmakingErrorCodes.OBSERVE_FAILURE, message.Error);

    private void handleRequestError(MatchRequestError message) => refuse(MatchmakingErrorCodes.MATCH_REQUEST_ERROR, message.ErrorMessage);

    /// <summary>Not for all reasons there are words.</summary>
    private void handleJoinFailed(MatchQueueJoinFailed message) =>
        refuse(MatchmakingErrorCodes.OfJoinFailure(message.Reason?.ID), L.Has(message.Reason?.ID) ? message.Reason : null);

    private void handleInvalidDeck() => refuse(MatchmakingErrorCodes.INVALID_DECK_FOR_QUEUE);

    private void handleGameDoesNotExist(GameDoesNotExist message)
    {
        // Servers that name no match mean the one that was asked for.
        if (message.GameID is null)
        {
            refuse(MatchmakingErrorCodes.GAME_DOES_NOT_EXIST);
        }
        else if (Current is { IsRequesting: true } && Current.Game == message.GameID)
        {
            // Otherwise players were only called to it, and do something else.
            fail(MatchmakingErrorCodes.GAME_DOES_NOT_EXIST);
        }
    }

    private void handleMatchFailure() => fail(MatchmakingErrorCodes.MATCH_FAILURE);
}
