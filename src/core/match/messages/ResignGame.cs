namespace vrk.core.match.messages;

/// <summary>The player gives up.</summary>
/// <param name="gameID">The game.</param>
/// <param name="gameNum">Which game of the match it is.</param>
[VrkJsonMessage]
public sealed class ResignGame(GameID gameID, int gameNum = 1)
{
    [JsonName("gameID")]
    public GameID GameID => gameID;

    [JsonName("gameNum")]
    public int GameNum => gameNum;
}
