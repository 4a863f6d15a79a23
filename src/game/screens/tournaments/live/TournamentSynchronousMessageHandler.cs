/*
 * Listens to the session and turns each message into a command or into the removal of a call.
 * Ready matches, live drafts, promotions and byes execute a command that shows them, while a
 * forced start goes through ForcedStarts. MatchFound and GameDoesNotExist both end in one lookup
 * by game, which acknowledges the waiting notification.
 */
using vantrel.runs;
using vantrel.runs.draft;
using vantrel.tournaments.messages;
using vrk.core.draft;
using vrk.core.match;
using vrk.core.matchmaking.messages;
using vrk.core.notifications;

namespace vantrel.tournaments.live;

/// <summary>Calls the player to all that happens for them in live rounds, on whatever screen they are.</summary>
public sealed class TournamentSynchronousMessageHandler : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session)
    {
        session.AddListener<TournamentV2MatchReady>(call);
        session.AddListener<TournamentV2GameForceStarting>(begin);
        session.AddListener<MatchFound>(forgetCall);
        session.AddListener<GameDoesNotExist>(forgetCall);
        session.AddListener<TournamentV2NewRoundPromotion>(tell);
        session.AddListener<TournamentV2RoundStartedWithBye>(tell);
        session.AddListener<DraftStateUpdated>(handleDraftStateUpdated);
    }

    /// <summary>Every pick tells of the draft once more.</summary>
    private static void handleDraftStateUpdated(DraftStateUpdated message)
    {
        // Drafts of other modes, and tournament drafts that aren't live, pass by in silence. No
        // state is kept here, so each update that passes executes a new command.
        if (message.State is VantrelTournamentUserDraftState { DraftMode: DraftModes.VantrelTournamentDraft } state
            && DisplaySynchronousDraftReadyPrompt.IsLive(state))
        {
            CommandUtil.Execute(new DisplaySynchronousDraftReadyPrompt(state));
        }
    }

    private static void call(TournamentV2MatchReady message) => CommandUtil.Execute(new DisplaySynchronousMatchReadyPrompt(message));

    /// <summary>
    /// Passes a factory, so the command is made only when ForcedStarts calls it. No deck can be
    /// chosen on this way in, hence no format either.
    /// </summary>
    private static void begin(TournamentV2GameForceStarting message) => ForcedStarts.Enter(
        message.GameID!,
        () => new PlaySynchronousTournamentGame(
            message.TournamentID!, message.PlayerID!, message.GameID!, forcedStart: true, deckFormat: null, allowDeckSelect: false));

    private static void tell(TournamentV2NewRoundPromotion message) => CommandUtil.Execute(new PresentTournamentRoundResultsToPlayer(message));

    private static void tell(TournamentV2RoundStartedWithBye message) => CommandUtil.Execute(new PresentTournamentRoundResultsToPlayer(message));

    private static void forgetCall(MatchFound message) => forgetCall(message.GameID);

    /// <summary>
    /// The message may name no game; then the game of the first running PlayScheduledGame is taken.
    /// </summary>
    private static void forgetCall(GameDoesNotExist message) =>
        forgetCall(message.GameID ?? CommandRegistry.GetRunningCommands().OfType<PlayScheduledGame>().FirstOrDefault()?.GameID);

    /// <summary>The match has begun, or never will. Whatever follows the call sees that it is gone.</summary>
    private static void forgetCall(GameID? game)
    {
        // Does nothing before the notifications are initialized or when no call has this game, so
        // a match that was never announced is harmless here.
        if (Notifications.Find() is { Initialized: true } notifications
            && notifications.All.FirstOrDefault(one => one.Payload is SynchronousMatchReadyNotification call && call.GameID == game) is { } answered)
        {
            notifications.Acknowledge(answered);
        }
    }
}
