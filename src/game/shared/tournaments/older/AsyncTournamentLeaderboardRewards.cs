/*
 * Brings the rewards for a leaderboard rank and offers them to whatever presents rewards.
 */
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>The player's rank has brought this.</summary>
public sealed class AsyncTournamentLeaderboardRewards : NetworkMessageEvent, ISpecialRewards, IPresentableRewards
{
    /// <summary>
    /// The provider marks this tournament's leaderboard as claimed when the message comes.
    /// </summary>
    [JsonName("tournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("rank")]
    public int Rank { get; set; }

    /// <summary>
    /// Differs only in case from Rewards, the read-only view of the same array.
    /// </summary>
    [JsonName("rewards")]
    public RewardDefinition[] rewards { get; set; } = [];

    public IReadOnlyList<RewardDefinition> Rewards => rewards;

    int ISpecialRewards.PresentationOrder => -1;

    string IPresentableRewards.Name => L.LT("rewards.offertype.ClaimV2TournamentLeaderboardRewards");

    string IPresentableRewards.Description => "";
}
