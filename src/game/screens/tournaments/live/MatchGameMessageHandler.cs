namespace vantrel.tournaments.live;

/// <summary>Calls the player to matches that were set between two players and belong to no tournament.</summary>
public sealed class MatchGameMessageHandler : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session)
    {
        session.AddListener<MatchGameReadyToStart>(call);
        session.AddListener<MatchGameForceStarting>(begin);
    }

    private static void call(MatchGameReadyToStart message) => CommandUtil.Execute(new DisplaySynchronousMatchReadyPrompt(message));

    private static void begin(MatchGameForceStarting message) =>
        ForcedStarts.Enter(message.GameID!, () => new PlayMatchGameCommand(message.GameID!, forcedStart: true));
}
