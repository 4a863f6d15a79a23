using System.Collections;
using vantrel.commands;
using vantrel.match.state;
using vrk.core.errors;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Asks for a match, and ends when its first state has come, or when it is certain that there will be none.</summary>
public abstract class MatchRequest : Command, IFailable, ICancellable
{
    /// <summary>How long the state of a match may come after the match, in seconds.</summary>
    private const double patience = 30;

    private bool cancelRequested;

    /// <summary>Why nothing was asked for.</summary>
    private ErrorInfo refusal;

    /// <summary>Null until it was asked for.</summary>
    public MatchmakingState? RequestState { get; private set; }

    public ErrorInfo Status => RequestState?.Status switch
    {
        null => refusal,
        Statuses.Error => RequestState.Error,
        Statuses.GameOver => new ErrorInfo { Exception = new InvalidOperationException("Game failed to start") },
        Statuses.Canceled => CoreErrors.UNEXPECTED_EXCEPTION,
        _ => ErrorInfo.NONE,
    };

    /// <summary>The player doesn't want to wait any more. What can't be taken back goes on.</summary>
    public void RequestCancel() => cancelRequested = true;

    protected abstract IZarnRequest GetRequest();

    protected override IEnumerator execute()
    {
        var matchmaking = MatchmakingProvider.Find();

        if (matchmaking.Current is { } other)
        {
            refusal = other.IsRequesting ? MatchmakingErrorCodes.ALREADY_IN_QUEUE : MatchmakingErrorCodes.ALREADY_IN_GAME;
            yield break;
        }

        RequestState = matchmaking.RequestMatch(GetRequest());

        while (RequestState.IsRequesting)
        {
            if (cancelRequested && RequestState.Status == Statuses.Waiting)
            {
                cancelRequested = !matchmaking.TryCancelRequest();
            }

            yield return null;
        }

        var (match, session) = (Finder.FindOrThrow<CurrentMatch>(), SessionProvider.Find());

        for (var waited = 0.0; RequestState.Status == Statuses.InGame && match.GameState is null; waited += session.Reconnecting ? 0 : Time.UnscaledDelta)
        {
            if (waited > patience)
            {
                Log.Error($"The state of game {RequestState.GameID} has not come.");
                matchmaking.TerminateRequest(MatchmakingErrorCodes.MATCH_WITHOUT_STATE);
                match.Abandon();
            }

            yield return null;
        }

        // Nobody will see the end of a match that was over at once.
        if (RequestState.Status == Statuses.GameOver)
        {
            match.Abandon();
        }
    }
}
