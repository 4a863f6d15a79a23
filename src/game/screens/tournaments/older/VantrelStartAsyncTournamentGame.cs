/*
 * Asks for a match in a run, with a deck and a totem that may be null, and supplies the message
 * that cancels the request.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;

namespace vantrel.tournaments.older;

/// <summary>Asks for the next match of a run.</summary>
[VrkJsonMessage]
public sealed class VantrelStartAsyncTournamentGame(TournamentEntryID entryID, DeckID? deckID, ArchetypeID? selectedTotem) : ICancellableZarnRequest
{
    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entryID;

    [JsonName("DeckID")]
    public DeckID? DeckID => deckID;

    [JsonName("SelectedTotem")]
    public ArchetypeID? SelectedTotem => selectedTotem;

    /// <summary>
    /// The message is made anew on each call and isn't given the run.
    /// </summary>
    public object GetCancelMessage() => new CancelMatchRequest();
}
