using vrk.core.match;

namespace vantrel.match.observing.staff;

/// <summary>Asks what both play with in a match that staff watch.</summary>
[VrkJsonMessage]
public sealed class RequestDecksForObserving(GameID gameID)
{
    [JsonName("gameID")]
    public GameID GameID => gameID;
}
