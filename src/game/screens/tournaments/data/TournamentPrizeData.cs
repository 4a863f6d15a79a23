using vantrel.tournaments.records;

namespace vantrel.tournaments.data;

/// <summary>A line of a list of prizes.</summary>
public sealed class TournamentPrizeData(AsyncTournamentPrize prize, PrizeType prizeType) : DataComponent
{
    public AsyncTournamentPrize Prize => prize;

    public PrizeType PrizeType => prizeType;
}
