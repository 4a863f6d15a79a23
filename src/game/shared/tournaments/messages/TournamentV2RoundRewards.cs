using vantrel.rewards;
using vantrel.tournaments.records;
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>The player has got the prizes of a run.</summary>
public sealed class TournamentV2RoundRewards : NetworkMessageEvent, ITournamentV2PlayerUpdate, ISpecialRewards, IPresentableRewards
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("RoundID")]
    public TournamentRoundID? RoundID { get; set; }

    [JsonName("Player")]
    public TournamentV2Player? Player { get; set; }

    [JsonName("ClaimedRewards")]
    public RewardDefinition[] ClaimedRewards { get; set; } = [];

    public TournamentV2Player? PlayerData => Player;

    public IReadOnlyList<RewardDefinition> Rewards => ClaimedRewards;

    int ISpecialRewards.PresentationOrder => -1;

    string IPresentableRewards.Name => L.LT("rewards.offertype.ClaimV2TournamentRoundRewards");

    string IPresentableRewards.Description => "";
}
