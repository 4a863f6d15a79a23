namespace vantrel.tournaments.records;

/// <summary>How a round is played.</summary>
public enum TournamentV2RoundFormats
{
    /// <summary>Whenever one likes, with a deck of one's own.</summary>
    AsyncConstructed,
    AsyncDraft,
    AsyncRandomSealedProduct,
    AsyncRandomSealedDeck,
    AsyncSelectedSealedProduct,
    AsyncSelectedSealedDeck,

    /// <summary>All at the same time.</summary>
    Synchronous,

    /// <summary>In stretches of time, with new packs in each.</summary>
    League,
    Hero,
    SynchronousDraft,
}
