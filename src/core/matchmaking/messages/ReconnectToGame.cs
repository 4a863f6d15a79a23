using vrk.core.match;

namespace vrk.core.matchmaking.messages;

/// <summary>Asks for the way back into a match that goes on without the player.</summary>
[VrkJsonMessage]
public sealed class ReconnectToGame(GameID gameID) : IRequestForGame
{
    [JsonName("gameID")]
    public GameID GameID => gameID;
}
