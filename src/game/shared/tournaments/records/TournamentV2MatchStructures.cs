namespace vantrel.tournaments.records;

/// <summary>How many games a match has.</summary>
public enum TournamentV2MatchStructures
{
    SingleGame,
    BestOfThree,
    BestOfFive,
    BestOfSeven,
}
