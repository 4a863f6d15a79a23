/*
 * Carries the rewards of a tournament round and offers them to whatever presents rewards, through
 * ISpecialRewards and IPresentableRewards.
 */
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player has got the prizes of a run.</summary>
public sealed class TournamentV2RoundRewards : TournamentV2PlayerMessage, ISpecialRewards, IPresentableRewards
{
    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("ClaimedRewards")]
    public RewardDefinition[] ClaimedRewards { get; set; } = [];

    /// <summary>
    /// Hands out the deserialized array itself, so the two can't differ.
    /// </summary>
    public IReadOnlyList<RewardDefinition> Rewards => ClaimedRewards;

    /// <summary>
    /// Explicit, so it is reached only through the interface.
    /// </summary>
    int ISpecialRewards.PresentationOrder => -1;

    string IPresentableRewards.Name => L.LT("rewards.offertype.ClaimV2TournamentRoundRewards");

    string IPresentableRewards.Description => "";
}
