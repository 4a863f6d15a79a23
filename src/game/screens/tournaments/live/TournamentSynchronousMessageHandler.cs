using vantrel.tournaments.messages;
using vrk.core.matchmaking;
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
    }

    private static void call(TournamentV2MatchReady message) => CommandUtil.Execute(new DisplaySynchronousMatchReadyPrompt(message));

    private static void begin(TournamentV2GameForceStarting message) => ForcedStarts.Enter(
        message.GameID!,
        () => new PlaySynchronousTournamentGame(message.TournamentID!, message.PlayerID!, message.GameID!, forcedStart: true, deckFormat: null, allowDeckSelect: false));

    private static void forgetCall(MatchFound message)
    {
        var notifications = Notifications.Find();

        if (notifications.All.FirstOrDefault(one => one.Payload is SynchronousMatchReadyNotification call && call.GameID == message.GameID) is { } answered)
        {
            notifications.Acknowledge(answered);
        }
    }
}
