/*
 * Requests the matches of one live round, narrowed to a shard when the caller knows it.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>Asks how a live round stands.</summary>
[VrkJsonMessage]
public sealed class GetTournamentV2SynchronousView(TournamentID tournamentID, TournamentRoundID roundID, TournamentShardID? shardID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("RoundID")]
    public TournamentRoundID RoundID => roundID;

    /// <summary>
    /// May be null, unlike the tournament and the round.
    /// </summary>
    [JsonName("ShardID")]
    public TournamentShardID? ShardID => shardID;
}
