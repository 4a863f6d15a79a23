/*
 * Names the tournament, the round and, if there is one, the shard whose updates the player no
 * longer wants, all fixed at construction.
 */
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player no longer looks at a live round.</summary>
[VrkJsonMessage]
public sealed class UnSubscribeFromTournamentV2SyncTournamentUpdates(TournamentID tournamentID, TournamentRoundID roundID, TournamentShardID? shardID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("RoundID")]
    public TournamentRoundID RoundID => roundID;

    [JsonName("ShardID")]
    public TournamentShardID? ShardID => shardID;
}
