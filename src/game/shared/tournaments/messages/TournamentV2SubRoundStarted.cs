/*
 * Tells which sub-round, by number, has begun in which shard of a round.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A part of a live round has begun.</summary>
public sealed class TournamentV2SubRoundStarted : NetworkMessageEvent
{
    /// <summary>
    /// Declared here because the class derives straight from NetworkMessageEvent, not from
    /// TournamentV2PlayerMessage.
    /// </summary>
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("ShardID")]
    public TournamentShardID? ShardID { get; set; }

    [JsonName("SubRoundNumber")]
    public int SubRoundNumber { get; set; }

    [JsonName("PlayerID")]
    public TournamentEntryID? PlayerID { get; set; }
}
