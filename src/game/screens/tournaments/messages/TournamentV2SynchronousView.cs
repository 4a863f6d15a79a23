using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>All matches of a live round among whose players the player is.</summary>
public sealed class TournamentV2SynchronousView : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("Matches")]
    public TournamentV2Match[] Matches { get; set; } = [];

    [JsonName("ShardID")]
    public TournamentShardID? ShardID { get; set; }

    /// <summary>When the next matches begin; null while there are some, after the last, and if nobody knows.</summary>
    [JsonName("NextPart")]
    public ZarnTime? NextPart { get; set; }
}
