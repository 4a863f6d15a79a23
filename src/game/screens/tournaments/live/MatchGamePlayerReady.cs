using vrk.core.match;
using vrk.core.matchmaking;

namespace vantrel.tournaments.live;

/// <summary>The player is ready for a match that belongs to no tournament, or no longer.</summary>
[VrkJsonMessage]
public sealed class MatchGamePlayerReady(GameID gameID, bool ready) : IRequestForGame, ICancellableZarnRequest
{
    [JsonName("GameID")]
    public GameID GameID => gameID;

    [JsonName("Ready")]
    public bool Ready => ready;

    public object GetCancelMessage() => new MatchGamePlayerReady(gameID, ready: false);
}
