/*
 * Tells the server which tournament to enter, how it is paid for and what the player brings. Deck,
 * totem and product are null if not chosen, and the keys of the last two begin in lower case,
 * unlike the others.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Enters a tournament.</summary>
[VrkJsonMessage]
public sealed class VantrelJoinAsyncTournament(
    TournamentID tournamentID, string currency, DeckID? deckID, ArchetypeID? selectedTotem, ArchetypeID? selectedProduct)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    /// <summary>Empty for nothing to pay.</summary>
    [JsonName("Currency")]
    public string Currency => currency;

    [JsonName("DeckID")]
    public DeckID? DeckID => deckID;

    [JsonName("selectedTotem")]
    public ArchetypeID? SelectedTotem => selectedTotem;

    /// <summary>The packs that the player has chosen.</summary>
    [JsonName("selectedProduct")]
    public ArchetypeID? SelectedProduct => selectedProduct;
}
