namespace vantrel.tournaments.data;

/// <summary>Which cards a tournament hands out.</summary>
public enum LimitedTournamentTypes
{
    /// <summary>None: players bring their own.</summary>
    Unlimited,
    RandomSealedProduct,
    SelectedSealedProduct,
    RandomSealedDeck,
    SelectedSealedDeck,
    Draft,
}
