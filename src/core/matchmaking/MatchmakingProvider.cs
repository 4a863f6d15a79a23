using vrk.core.data;
using vrk.core.errors;
using vrk.core.match.messages;

namespace vrk.core.matchmaking;

/// <summary>Holds the player's one request for a match, and follows what the server says of it.</summary>
public sealed class MatchmakingProvider : DataProvider, IConnectedService
{
    private SessionProvider session = null!;
    private MatchmakingState? current;

    /// <summary>Null unless the player waits for a match, or is in one.</summary>
    public MatchmakingState? Current => current is { IsActive: true } ? current : null;

    private MatchmakingState active => Current ?? throw new InvalidOperationException("An existing request does not exist");

    public static MatchmakingProvider Find() => Finder.FindOrThrow<MatchmakingProvider>();

    void IConnectedService.Connect(SessionProvider provider)
    {
        session = provider;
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
        session.AddListener<MatchRequestCancelled>(handleRequestCancelled);
        session.AddListener<MatchRequestRejected>(handleRequestRejected);
        session.AddListener<MatchRequestWithSpecificClientFailed>(handleRequestFailed);
        session.AddListener<ObserveGameError>(handleObserveError);
        session.AddListener<StoppedObserving>(end);
        Initialized = true;
    }

    /// <summary>Asks for a match. There can't be another request at the same time.</summary>
    public MatchmakingState RequestMatch(IZarnRequest request)
    {
        if (Current is not null)
        {
            throw new InvalidOperationException("An existing request is still active.");
        }

        session.Write(request);
        current = new MatchmakingState(request);
        markDirty();
        return current;
    }

    /// <summary>Takes the request back, if that is still possible. It is over once the server says so.</summary>
    public bool TryCancelRequest()
    {
        if (Current is not { Status: Statuses.Waiting or Statuses.Requesting, Request: ICancellableZarnRequest request } state)
        {
            return false;
        }

        if (state.Status == Statuses.Requesting)
        {
            Log.Warning("Cancel Request before queue has been enetered. Cancel may not succeed.");
        }

        var message = request.GetCancelMessage();
        state.BeginCancel();
        session.Write(message);
        markDirty();
        return true;
    }

    /// <summary>Gives the request up, whatever the server makes of it.</summary>
    public void TerminateRequest(ErrorInfo reason) => fail(reason);

    /// <summary>Who puts the device away doesn't want to find himself in a match.</summary>
    protected override void OnPaused(bool paused)
    {
        if (paused)
        {
            TryCancelRequest();
        }
    }

    private void fail(ErrorInfo error)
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
        active.BeginWait(new WaitStatus(TimeSpan.FromSeconds(message.EstimatedWaitTime)));
        markDirty();
    }

    private void handleQueueLeft()
    {
        active.Cancel();
        markDirty();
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

    private void end(GameMessage message)
    {
        if (Current is { Status: Statuses.InGame } state && state.GameID == message.GameID)
        {
            state.End();
            markDirty();
        }
    }

    private void handleRequestSent(MatchRequestSent message)
    {
        (active.Request as IRequestToPlayer)?.Path = message.Path;
        active.BeginWait(null);
        markDirty();
    }

    private void handleRequestCancelled(MatchRequestCancelled message) => refuse(message.Path, isRejected: false);

    private void handleRequestRejected(MatchRequestRejected message) => refuse(message.Path, isRejected: true);

    private void refuse(string? path, bool isRejected)
    {
        if (Current is { Request: IRequestToPlayer request } state && request.Path == path)
        {
            state.BeRefused(isRejected);
            markDirty();
        }
    }

    private void handleRequestFailed(MatchRequestWithSpecificClientFailed message) => fail(MatchmakingErrorCodes.OfRequestToPlayer(message.FailureType?.ID));

    private void handleObserveError(ObserveGameError message) =>
        fail(new ErrorInfo { Code = MatchmakingErrorCodes.OBSERVE_FAILURE, Exception = new InvalidOperationException(message.Error?.DisplayText) });

    private void handleJoinFailed(MatchQueueJoinFailed message) => fail(MatchmakingErrorCodes.OfJoinFailure(message.Reason?.ID));

    private void handleInvalidDeck() => fail(MatchmakingErrorCodes.INVALID_DECK_FOR_QUEUE);

    private void handleGameDoesNotExist() => fail(MatchmakingErrorCodes.GAME_DOES_NOT_EXIST);

    private void handleMatchFailure() => fail(MatchmakingErrorCodes.MATCH_FAILURE);
}
