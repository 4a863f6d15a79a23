/*
 * Holds the state of one run, which the provider keeps by EntryID and changes in place as messages
 * come.
 */
using vrk.core.archetypes;
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>A run of the player.</summary>
public sealed class AsyncTournamentProgress
{
    /// <summary>
    /// Links the run to its definition; the provider searches by it.
    /// </summary>
    [JsonName("TournamentDefID")]
    public TournamentID? TournamentDefID { get; set; }

    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("Deck")]
    public SerializableDeck? Deck { get; set; }

    /// <summary>
    /// Wins and Losses together are the number of matches played, which is held against MaxGames.
    /// </summary>
    [JsonName("Wins")]
    public int Wins { get; set; }

    [JsonName("Losses")]
    public int Losses { get; set; }

    [JsonName("LastUpdate")]
    public long LastUpdate { get; set; }

    [JsonName("LimitedCollection")]
    public ArchetypeID[]? LimitedCollection { get; set; }

    [JsonName("Tiebreakers")]
    public int Tiebreakers { get; set; }
}
