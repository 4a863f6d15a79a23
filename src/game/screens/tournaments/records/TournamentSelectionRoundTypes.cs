namespace vantrel.tournaments.records;

/// <summary>What a player chooses between before a round.</summary>
public enum TournamentSelectionRoundTypes
{
    SealedSelectedDeck,
    SealedSelectedProducts,
}
