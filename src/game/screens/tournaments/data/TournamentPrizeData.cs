using vantrel.tournaments.records;
using vrk.core.collection;

namespace vantrel.tournaments.data;

/// <summary>A line of a list of prizes.</summary>
public sealed class TournamentPrizeData(AsyncTournamentPrize prize, PrizeType prizeType) : DataComponent
{
    public AsyncTournamentPrize Prize => prize;

    public PrizeType PrizeType => prizeType;

    /// <summary>What the player has of it already, which isn't shown once more.</summary>
    public IReadOnlyList<RewardDefinition> Had { get; init; } = [];
}
