/*
 * Serves as the base of TournamentV2LimitedData and lists the products and decks from which cards
 * come, each list null unless set.
 */
using vrk.core.archetypes;
using vrk.core.decks;

namespace vantrel.tournaments.records;

/// <summary>The cards that players get to play with.</summary>
public abstract class LimitedCards
{
    [JsonName("LimitedType")]
    public string? LimitedType { get; set; }

    [JsonName("DraftFormat")]
    public string? DraftFormat { get; set; }

    [JsonName("RandomProduct")]
    public ArchetypeID[][]? RandomProduct { get; set; }

    [JsonName("SelectedProduct")]
    public ArchetypeID[]? SelectedProduct { get; set; }

    [JsonName("RandomDeck")]
    public DeckID[]? RandomDeck { get; set; }

    [JsonName("SelectedDeck")]
    public DeckID[]? SelectedDeck { get; set; }

    /// <summary>
    /// False, which is also the default, makes TournamentV2RoundData.LendsCards true unless the
    /// round's format gives a ready-made deck.
    /// </summary>
    [JsonName("Keep")]
    public bool Keep { get; set; }
}
