/*
 * Adds the prize claim to the finished run that the base class carries, and shows its prizes as
 * rewards.
 */
using vantrel.tournaments.records;
using vrk.core.collection;

namespace vantrel.tournaments.messages;

/// <summary>A run is over.</summary>
public sealed class TournamentV2EntryFinished : TournamentV2PlayerMessage, IHasRewards
{
    [JsonName("RewardClaim")]
    public RoundRewardClaim? RewardClaim { get; set; }

    /// <summary>
    /// Null, not empty, when the message brought no claim.
    /// </summary>
    public IReadOnlyList<RewardDefinition>? Rewards => RewardClaim?.Prizes;
}
