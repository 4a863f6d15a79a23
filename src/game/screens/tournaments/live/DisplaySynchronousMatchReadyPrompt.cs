using System.Collections;
using vantrel.context;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.matchmaking.messages;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>Calls the player to a match that waits for them, until it has begun or its time is up.</summary>
public sealed class DisplaySynchronousMatchReadyPrompt(SynchronousMatchReadyNotification message) : CallPlayer
{
    private readonly SessionProvider session = SessionProvider.Find();
    private readonly SessionID? signIn = SessionProvider.Find().SessionID;
    private bool matchFound;
    private bool isCalledOff;

    protected override bool isOver => matchFound || isCalledOff || hasSignedOut || session.ServerTimeNow >= message.ForceStartAt;

    /// <summary>Whether they choose a deck for it, or wait for it to begin.</summary>
    private bool isOnTheWay => CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().Any(game => game.GameID == message.GameID);

    /// <summary>Whoever comes back is called anew.</summary>
    private bool hasSignedOut => !session.Initialized || !Equals(session.SessionID, signIn);

    protected override IEnumerator execute()
    {
        session.AddListener<MatchFound>(handleMatchFound);
        session.AddListener<GameDoesNotExist>(callOff);

        try
        {
            foreach (var step in base.execute())
            {
                yield return step;
            }
        }
        finally
        {
            session.RemoveListener<MatchFound>(handleMatchFound);
            session.RemoveListener<GameDoesNotExist>(callOff);
        }

        if (!matchFound && !hasSignedOut)
        {
            // Nobody can answer it any more.
            Notifications.Find().Acknowledge(message);
        }
    }

    protected override CallPrompt makePrompt() => new SynchronousMatchPrompt(message);

    /// <summary>The tournament's own screen calls them by itself.</summary>
    protected override bool isThere(VtrScenes scene) => scene == VtrScenes.Tournaments && message is TournamentV2MatchReady { TournamentID: { } id }
        && ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName)?.TournamentID.Equals(id) == true;

    /// <summary>The game before in the same match may still be on the board.</summary>
    protected override bool isBusy(VtrScenes scene) => base.isBusy(scene) || isOnTheWay
        || (scene == VtrScenes.Playmat && Finder.TryFind(out CurrentMatch? match) && match.GameID == message.GameID);

    private void handleMatchFound(MatchFound found) => matchFound |= found.GameID == message.GameID;

    /// <summary>Nobody is on the way to two matches.</summary>
    private void callOff() => isCalledOff |= isOnTheWay;
}
