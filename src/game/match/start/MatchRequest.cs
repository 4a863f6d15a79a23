using System.Collections;
using vantrel.commands;
using vantrel.context;
using vantrel.match.state;
using vantrel.tournaments.live;
using vrk.core.errors;
using vrk.core.match;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>Asks for a match, and ends when its first state has come, or when it is certain that there will be none.</summary>
public abstract class MatchRequest : Command, IFailable, ICancellable
{
    /// <summary>Of the context object in which other screens find out about the request, as long as it runs.</summary>
    public const string ContextName = "RequestMatchContext";

    /// <summary>What the player reads who is in another match, or called to one.</summary>
    public const string AWAITED = "synchronousgame.matchqueuesdisabled";

    /// <summary>How long after a match its first state usually comes at the latest, in seconds.</summary>
    private const double patience = 30;

    /// <summary>How long it takes at most to understand what was told of a match that is over already, in seconds.</summary>
    private const float moment = 2;

    private readonly QueueEntered queueEntered = new();

    /// <summary>Why nothing was asked for.</summary>
    private ErrorInfo refusal;

    /// <summary>Whether there is something to be seen of the match, be it only how it has ended.</summary>
    private bool canBeSeen;

    /// <summary>Null until it was asked for.</summary>
    public MatchmakingState? RequestState { get; private set; }

    public ErrorInfo Status => RequestState?.Status switch
    {
        null => refusal,
        Statuses.Error => RequestState.Error,
        Statuses.GameOver when !canBeSeen => MatchmakingErrorCodes.GAME_DOES_NOT_EXIST,
        Statuses.Canceled => CoreErrors.UNEXPECTED_EXCEPTION,
        _ => ErrorInfo.NONE,
    };

    /// <summary>Whether the player doesn't want to wait any more.</summary>
    protected bool cancelRequested { get; private set; }

    /// <summary>
    /// How long this request waits for the server's first word, for a match that is sure to begin, or for its state, in seconds. Then it gives up.
    /// </summary>
    protected virtual double longestSilence => patience;

    /// <summary>The player doesn't want to wait any more. What can't be taken back goes on.</summary>
    public void RequestCancel() => cancelRequested = true;

    /// <summary>The match that the server begins by itself; null for one that is asked for. It may have announced another one meanwhile.</summary>
    protected virtual GameID? announced => null;

    /// <summary>Null for a match that the server begins by itself.</summary>
    protected abstract IRequest? GetRequest();

    /// <summary>Adds what other screens want to know of the match.</summary>
    protected virtual void extendMatchContext(DataComposition context)
    {
    }

    /// <summary>Whether the request can take the place of one that the player has made before.</summary>
    protected virtual bool replaces(MatchmakingState other) => false;

    /// <summary>Called in each frame until the state has come.</summary>
    /// <param name="seconds">How long the server was asked ago. While the line is broken it can't say anything.</param>
    protected virtual void waitFor(double seconds)
    {
    }

    protected override IEnumerator execute()
    {
        var (matchmaking, match) = (MatchmakingProvider.Find(), Finder.FindOrThrow<CurrentMatch>());

        if (matchmaking.Current is { } former && replaces(former))
        {
            matchmaking.TerminateRequest(CoreErrors.GENERIC_INTERRUPTION);
        }

        if (GetRequest() is not { } request)
        {
            RequestState = matchmaking.Current is { Game: { } game } current && game == announced ? current : null;

            // It may have ended while its board was made ready.
            if (RequestState is null && match is not { InMatch: true, GameState: not null, ReceivedMatchEndMessage: true })
            {
                refusal = MatchmakingErrorCodes.GAME_DOES_NOT_EXIST;
                match.Leave();
            }
        }
        else if (matchmaking.Current is { IsRequesting: true })
        {
            refusal = MatchmakingErrorCodes.ALREADY_IN_QUEUE;
        }
        else if (matchmaking.Current is not null
            || (SynchronousMatchReadyNotificationLookup.IsCalled && request is not (IRequestForGame or ObserveGameForAccountID)))
        {
            // Whoever is called to a match gets into that one, or back into one that they play, and can watch friends until then. From any other they
            // would be taken, and lose it.
            refusal = new ErrorInfo { Code = MatchmakingErrorCodes.ALREADY_IN_GAME, Exception = new InvalidOperationException(AWAITED) };
        }
        else
        {
            RequestState = matchmaking.RequestMatch(request);
        }

        if (RequestState is null)
        {
            yield break;
        }

        var session = SessionProvider.Find();
        ContextObjectUtil.CleanupContextObject(ContextName, warnIfMissing: false);
        var context = ContextObjectUtil.CreateContextObject(ContextName);
        context.Add(queueEntered);
        extendMatchContext(context);
        session.AddListener<MatchQueueEntered>(noteEntered);

        try
        {
            foreach (var step in follow(RequestState, matchmaking, match))
            {
                yield return step;
            }
        }
        finally
        {
            session.RemoveListener<MatchQueueEntered>(noteEntered);

            // The next request may have begun already.
            ContextObjectUtil.CleanupContextObject(ContextName, context);
        }
    }

    private IEnumerator follow(MatchmakingState state, MatchmakingProvider matchmaking, CurrentMatch match)
    {
        var (silence, silenceAfterwards) = (0.0, 0.0);

        while (state.IsRequesting)
        {
            waitFor(silence += SessionProvider.ListeningDelta);

            if (cancelRequested && state.Status == Statuses.Waiting)
            {
                cancelRequested = !matchmaking.TryCancelRequest();
            }
            else if (state.Status == Statuses.Canceling && (silenceAfterwards += SessionProvider.ListeningDelta) > longestSilence)
            {
                matchmaking.TerminateRequest(CoreErrors.GENERIC_INTERRUPTION);
            }
            else if (silence > longestSilence && state is { Status: Statuses.Requesting, Request: not IRequestForGame })
            {
                // Whoever waits for the computer can't go back by themselves. A match that is certain can still wait for the other player.
                matchmaking.TryCancelRequest();
                matchmaking.TerminateRequest(new ErrorInfo
                {
                    Code = MatchmakingErrorCodes.MATCH_REQUEST_ERROR, Exception = new TimeoutException(RequestCommand.LATE),
                });
            }

            yield return null;
        }

        for (var waited = 0.0; state.Status == Statuses.InGame && match.GameState is null; waited += SessionProvider.ListeningDelta)
        {
            waitFor(silence += SessionProvider.ListeningDelta);

            if (waited > longestSilence)
            {
                Log.Error($"The state of game {state.GameID} has not come.");
                matchmaking.TerminateRequest(MatchmakingErrorCodes.MATCH_WITHOUT_STATE);
                match.Abandon();
            }

            yield return null;
        }

        if (state.Status == Statuses.GameOver)
        {
            yield return new While(() => match.GameState is null).InterruptAfter(moment);
        }

        canBeSeen = match.GameState is not null;

        // The server has failed before it could tell anything.
        if (state.Status == Statuses.GameOver && !canBeSeen)
        {
            match.Abandon();
        }
    }

    private void noteEntered(MatchQueueEntered message) => queueEntered.QueueEnteredMessage = message;
}
