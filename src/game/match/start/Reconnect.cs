using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.match.start;

/// <summary>Asks for the way back into a match that went on without the player.</summary>
public sealed class Reconnect(GameID game) : MatchRequest
{
    protected override IZarnRequest GetRequest() => new ReconnectToGame(game);
}
