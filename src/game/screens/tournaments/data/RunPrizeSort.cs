namespace vantrel.tournaments.data;

/// <summary>What the ranges of a round's prizes count.</summary>
public enum RunPrizeSort
{
    Wins,
    Rank,
}
