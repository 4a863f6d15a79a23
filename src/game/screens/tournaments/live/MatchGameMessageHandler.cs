using vantrel.match.observing;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.tournaments.live;

/// <summary>Calls the player to matches that were set between two players and belong to no tournament.</summary>
public sealed class MatchGameMessageHandler : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session)
    {
        session.AddListener<MatchGameReadyToStart>(call);
        session.AddListener<MatchGameForceStarting>(begin);
        session.AddListener<MatchFound>(begin);
    }

    private static void call(MatchGameReadyToStart message) => CommandUtil.Execute(new DisplaySynchronousMatchReadyPrompt(message));

    private static void begin(MatchGameForceStarting message) => begin(message.GameID!);

    /// <summary>
    /// Servers force nobody who was ready, but the player may have signed in anew since, and wait for nothing, or for something else. Only whoever didn't
    /// want to wait for the way back into a match stays where they are.
    /// </summary>
    private static void begin(MatchFound message)
    {
        var game = message.GameID!;
        var isAskedFor = MatchmakingProvider.Find().Current is { Request: not null } asked && (asked.IsRequesting || asked.GameID == game);
        var isLedThere = CommandRegistry.GetRunningCommands().Any(way =>
            way is EnterForcedStartGame or PlayForcedAdminObserverGame || (way is PlayScheduledGame own && own.LeadsInto(game)));

        if (!isAskedFor && !isLedThere && !message.GameOptions.IsTrue("Reconnecting"))
        {
            begin(game);
        }
    }

    private static void begin(GameID game) => ForcedStarts.Enter(game, () => new PlayMatchGameCommand(game, forcedStart: true));
}
