using vantrel.match.start;
using vantrel.match.state;
using vrk.core.match;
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
    /// Servers force nobody who was ready, but the player may have signed in anew since, and wait for nothing. Only whoever didn't want to wait for the
    /// way back into a match stays where they are.
    /// </summary>
    private static void begin(MatchFound message)
    {
        if (!CommandRegistry.IsRunning<PlayGameCommand>() && !CommandRegistry.IsRunning<EnterForcedStartGame>()
            && !message.GameOptions.IsTrue("Reconnecting"))
        {
            begin(message.GameID!);
        }
    }

    private static void begin(GameID game) => ForcedStarts.Enter(game, () => new PlayMatchGameCommand(game, forcedStart: true));
}
