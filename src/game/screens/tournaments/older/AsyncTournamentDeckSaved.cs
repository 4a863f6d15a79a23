/*
 * Carries a run's saved deck with its ID and the results of its validation, an empty array unless
 * the message fills it.
 */
using vrk.core.decks;
using vrk.core.decks.messages;

namespace vantrel.tournaments.older;

/// <summary>The server has the deck of a run.</summary>
public sealed class AsyncTournamentDeckSaved : NetworkMessageEvent
{
    [JsonName("DeckID")]
    public DeckID? DeckID { get; set; }

    [JsonName("Deck")]
    public SerializableDeck? Deck { get; set; }

    [JsonName("Validation")]
    public DeckValidationResult[] Validation { get; set; } = [];
}
