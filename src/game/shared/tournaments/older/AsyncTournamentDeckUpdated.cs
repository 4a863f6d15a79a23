/*
 * Brings the new deck and card pool of one run, which the provider finds by EntryID.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>The deck of a run has changed.</summary>
public sealed class AsyncTournamentDeckUpdated : NetworkMessageEvent
{
    [JsonName("TournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("Deck")]
    public SerializableDeck? Deck { get; set; }

    /// <summary>
    /// Copied together with Deck, so null here wipes the run's former pool.
    /// </summary>
    [JsonName("LimitedCollection")]
    public ArchetypeID[]? LimitedCollection { get; set; }
}
