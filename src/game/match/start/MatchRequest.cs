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

    /// <summary>Whether the player doesn't want to wait any more.</summary>
    protected bool cancelRequested { get; private set; }

    /// <summary>How long the state may really come after the match, in seconds.</summary>
    protected virtual double longestSilence => patience;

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

    /// <summary>Whether the request can take the place of one that the player has made before.</summary>
    protected virtual bool replaces(MatchmakingState other) => false;

    /// <summary>Called in each frame until the state has come.</summary>
    /// <param name="seconds">How long the server was asked ago. While the line is broken it can't say anything.</param>
    protected virtual void waitFor(double seconds)
    {
    }

    protected override IEnumerator execute()
    {
        var matchmaking = MatchmakingProvider.Find();

        if (matchmaking.Current is { } former && replaces(former))
        {
            matchmaking.TerminateRequest(CoreErrors.GENERIC_INTERRUPTION);
        }

        if (matchmaking.Current is { } other)
        {
            refusal = other.IsRequesting ? MatchmakingErrorCodes.ALREADY_IN_QUEUE : MatchmakingErrorCodes.ALREADY_IN_GAME;
            yield break;
        }

        var (match, session, silence) = (Finder.FindOrThrow<CurrentMatch>(), SessionProvider.Find(), 0.0);
        RequestState = matchmaking.RequestMatch(GetRequest());

        while (RequestState.IsRequesting)
        {
            waitFor(silence += elapsed());

            if (cancelRequested && RequestState.Status == Statuses.Waiting)
            {
                cancelRequested = !matchmaking.TryCancelRequest();
            }

            yield return null;
        }

        for (var waited = 0.0; RequestState.Status == Statuses.InGame && match.GameState is null; waited += elapsed())
        {
            waitFor(silence += elapsed());

            if (waited > longestSilence)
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

        double elapsed() => session.Reconnecting ? 0 : Time.UnscaledDelta;
    }
}
