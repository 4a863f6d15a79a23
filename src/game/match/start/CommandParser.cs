using vrk.core.matchmaking.messages;

namespace vantrel.match.start;

/// <summary>Listens for matches that begin, whoever wanted them.</summary>
public sealed class CommandParser : Component, IConnectedService
{
    void IConnectedService.Connect(SessionProvider session) => session.AddListener<MatchFound>(handleMatchFound);

    private void handleMatchFound(MatchFound message) => CommandUtil.Execute(new MatchFoundCommand(message));
}
