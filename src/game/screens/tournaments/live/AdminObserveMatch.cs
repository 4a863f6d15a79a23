using vrk.core.match;

namespace vantrel.tournaments.live;

/// <summary>Staff are to watch a match at once.</summary>
public sealed class AdminObserveMatch : NetworkMessageEvent
{
    [JsonName("GameID")]
    public GameID? GameID { get; set; }
}
