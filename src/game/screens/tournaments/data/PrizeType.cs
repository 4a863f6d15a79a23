namespace vantrel.tournaments.data;

/// <summary>What brings a prize.</summary>
public enum PrizeType
{
    Leaderboard,
    Run,
}
