/*
 * Brings decks beside the inherited run; Decks stays null when the message names none.
 */
using vrk.core.decks;

namespace vantrel.tournaments.messages;

/// <summary>The player has entered.</summary>
public sealed class TournamentV2Joined : TournamentV2PlayerMessage
{
    [JsonName("Decks")]
    public SerializableDeck[]? Decks { get; set; }
}
