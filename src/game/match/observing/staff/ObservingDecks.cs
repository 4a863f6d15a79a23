/*
 * Carries the decks of a match keyed by account; the dictionary starts empty, not null.
 */
using vrk.core.account;
using vrk.core.decks;

namespace vantrel.match.observing.staff;

/// <summary>What both players play with.</summary>
public sealed class ObservingDecks : NetworkMessageEvent
{
    [JsonName("decks")]
    public Dictionary<AccountID, SerializableDeck> Decks { get; set; } = [];
}
