using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.core.ids;

namespace vantrel.tournaments.messages;

/// <summary>What the server finds wrong with a deck of a tournament.</summary>
public sealed class TournamentV2DeckValidationResults : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("DeckID")]
    public DeckID? DeckID { get; set; }

    [JsonName("Deck")]
    public SerializableDeck? Deck { get; set; }

    [JsonName("ValidationResults")]
    public DeckValidationResult[] ValidationResults { get; set; } = [];
}
