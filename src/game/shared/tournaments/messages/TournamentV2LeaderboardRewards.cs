/*
 * Hands the prizes claimed from the standings to whatever presents rewards, beside the run that
 * the base class carries.
 */
using vantrel.rewards;
using vrk.core.collection;

namespace vantrel.tournaments.messages;

/// <summary>The player has got the prizes of the standings.</summary>
public sealed class TournamentV2LeaderboardRewards : TournamentV2PlayerMessage, ISpecialRewards, IPresentableRewards
{
    /// <summary>
    /// Starts empty, so Rewards isn't null when the message leaves this out.
    /// </summary>
    [JsonName("ClaimedRewards")]
    public RewardDefinition[] ClaimedRewards { get; set; } = [];

    public IReadOnlyList<RewardDefinition> Rewards => ClaimedRewards;

    /// <summary>
    /// Implemented explicitly, like Name and Description: only reachable through the interface, not
    /// on a variable of this class.
    /// </summary>
    int ISpecialRewards.PresentationOrder => -1;

    string IPresentableRewards.Name => L.LT("rewards.offertype.ClaimV2TournamentLeaderboardRewards");

    string IPresentableRewards.Description => "";
}
