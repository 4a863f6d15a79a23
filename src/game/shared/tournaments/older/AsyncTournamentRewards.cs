/*
 * Closes a run with its final score and offers its rewards to whatever presents rewards.
 */
using vantrel.rewards;
using vrk.core.collection;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>A run is over, and has brought this.</summary>
public sealed class AsyncTournamentRewards : NetworkMessageEvent, ISpecialRewards, IPresentableRewards
{
    /// <summary>
    /// The only link to the run, as no tournament is named; the provider removes the run with this
    /// key.
    /// </summary>
    [JsonName("entryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("wins")]
    public int Wins { get; set; }

    [JsonName("losses")]
    public int Losses { get; set; }

    /// <summary>
    /// Differs only in case from Rewards, the read-only view of the same array.
    /// </summary>
    [JsonName("rewards")]
    public RewardDefinition[] rewards { get; set; } = [];

    public IReadOnlyList<RewardDefinition> Rewards => rewards;

    int ISpecialRewards.PresentationOrder => -1;

    string IPresentableRewards.Name => L.LT("rewards.offertype.ClaimV2TournamentRoundRewards");

    string IPresentableRewards.Description => "";
}
