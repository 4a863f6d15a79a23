using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>A match that belongs to no tournament begins without waiting any longer.</summary>
public sealed class MatchGameForceStarting : NetworkMessageEvent, IForcedStart
{
    [JsonName("GameID")]
    public GameID? GameID { get; set; }

    [JsonName("GameNumber")]
    public int GameNumber { get; set; }

    [JsonName("Opponent")]
    public Dictionary<string, object?>? Opponent { get; set; }
}
