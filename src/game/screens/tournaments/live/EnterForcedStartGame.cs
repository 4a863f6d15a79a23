using System.Collections;
using vantrel.match.flow;
using vantrel.match.messages;
using vantrel.match.start;
using vantrel.match.state;
using vantrel.navigation;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.matchmaking;

namespace vantrel.tournaments.live;

/// <summary>
/// Leads the player into a match that begins without their doing, wherever they are. Meanwhile nothing is heard from the server: what it says of the
/// match would come before anybody listens.
/// </summary>
public sealed class EnterForcedStartGame(GameID gameID, Command playCommand) : Command
{
    /// <summary>How long the server can wait to be heard, also while the player is between two screens, in seconds.</summary>
    private const double patience = 30;
    private const float patienceWithScreens = 10;

    private readonly MatchmakingProvider matchmakingProvider = MatchmakingProvider.Find();
    private readonly SessionProvider session = SessionProvider.Find();

    /// <summary>
    /// Another match begins, and the player gets into that one. The server is heard only as long as they are still between two screens, or once they
    /// are there.
    /// </summary>
    public void TurnTo(GameID game, Command play) => (gameID, playCommand) = (game, play);

    protected override IEnumerator execute()
    {
        session.SuspendQueue();

        try
        {
            for (var waited = 0.0; EndOtherWays.HasToWait; waited += SessionProvider.ListeningDelta)
            {
                // The other screen may be waiting for an answer of the server.
                if (waited >= patienceWithScreens)
                {
                    session.ResumeQueue();
                }

                yield return null;
            }

            session.SuspendQueue();

            var ended = endCurrentGameIfNeeded();
            session.DispatchOfflineMessage(new VantrelForcedStartGameReadyConfirmation { GameID = gameID, ForceEndedGameID = ended });
            yield return new EndOtherWays(gameID);

            if (VtrScenesUtil.GetCurrentVtrScene() is VtrScenes.Playmat or VtrScenes.ProductPreviewer)
            {
                yield return new SceneTransition(VtrScenes.Curtain);
            }

            // What the server still says of the old match belongs to nobody, also if the player wasn't on its board any more.
            if (Finder.FindOrThrow<CurrentMatch>() is var old && old.GameID != gameID)
            {
                old.Abandon();
            }

            CommandUtil.Execute(playCommand);

            // Whatever keeps it from beginning, the player must hear the server again.
            for (var waited = 0.0; waited < patience; waited += SessionProvider.ListeningDelta)
            {
                if (!session.QueueSuspended || Finder.TryFind(out MatchMessageConsumer? _))
                {
                    break;
                }

                if (playCommand is { Completed: true } and not Noop)
                {
                    break;
                }

                yield return null;
            }
        }
        finally
        {
            if (session.Exists())
            {
                session.ResumeQueue();
            }
        }
    }

    /// <returns>The match that the player had to leave, or no longer waits for; null if there was none.</returns>
    private GameID? endCurrentGameIfNeeded()
    {
        if (matchmakingProvider.Current is not { } state || state.Game == gameID)
        {
            return null;
        }

        if (state is not { Status: Statuses.InGame, GameID: { } other })
        {
            matchmakingProvider.TryCancelRequest();
            return state.GameID;
        }

        var match = Finder.FindOrThrow<CurrentMatch>();

        // Its board shows nothing more: it is about to go, or isn't even there yet.
        if (match.GameID == other && !match.IsObserving)
        {
            match.Resign();
        }

        session.DispatchOfflineMessage(match.IsObserving
            ? new StoppedObserving { GameID = other }
            : new SequenceMessage { SequenceID = new(Guid.Empty), Msg = new GameEnded { GameID = other, Draw = true } });
        session.DispatchOfflineMessage(new VantrelGameCompleted { GameID = other, GameType = "", Timestamp = session.ServerTimeNow.AsLocalTime.Ticks });
        return other;
    }
}
