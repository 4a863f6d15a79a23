using vantrel.match.state;
using vrk.core.errors;
using vrk.core.match;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>Asks for the way back into a match that went on without the player. If the server says nothing it asks again.</summary>
public sealed class Reconnect(GameID game) : MatchRequest
{
    private const double timeToAnswer = 10;
    private const double timeToLeave = 30;
    private int timesAsked = 1;

    /// <summary>Whether it has taken so long that the player may want to do something else.</summary>
    public bool CanBeLeft { get; private set; }

    /// <summary>Whether they have done so. The match goes on.</summary>
    public bool WasLeft { get; private set; }

    /// <summary>Giving up the match is for the player alone.</summary>
    protected override double longestSilence => double.PositiveInfinity;

    protected override IRequest GetRequest() => new ReconnectToGame(game);

    /// <summary>The answer may have come after the player had left.</summary>
    protected override bool replaces(MatchmakingState other) => other is { Status: Statuses.InGame } && other.GameID == game;

    protected override void waitFor(double seconds)
    {
        CanBeLeft = seconds >= timeToLeave;

        if (cancelRequested)
        {
            WasLeft = true;
            MatchmakingProvider.Find().TerminateRequest(CoreErrors.GENERIC_INTERRUPTION);
            Finder.FindOrThrow<CurrentMatch>().Leave();

            if (Finder.TryFind(out ReconnectStatus? status))
            {
                // They get there when they want to play next.
                status.Remember(game);
            }
        }
        else if (seconds >= timesAsked * timeToAnswer)
        {
            timesAsked++;
            SessionProvider.Find().Write(GetRequest());
        }
    }
}
