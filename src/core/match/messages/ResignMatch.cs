namespace vrk.core.match.messages;

/// <summary>The player gives up the whole match, with all games of it that are still to come.</summary>
/// <param name="gameID">The match.</param>
[VrkJsonMessage]
public sealed class ResignMatch(GameID gameID)
{
    [JsonName("gameID")]
    public GameID GameID => gameID;
}
