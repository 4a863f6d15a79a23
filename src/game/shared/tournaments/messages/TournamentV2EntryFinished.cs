using vantrel.tournaments.records;
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>A run is over.</summary>
public sealed class TournamentV2EntryFinished : NetworkMessageEvent, ITournamentV2PlayerUpdate, IHasRewards
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    [JsonName("RewardClaim")]
    public RoundRewardClaim? RewardClaim { get; set; }

    public TournamentV2Player? PlayerData => Player;

    public IReadOnlyList<RewardDefinition>? Rewards => RewardClaim?.Prizes;
}
