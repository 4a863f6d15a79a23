/*
 * Confirms an entry and brings the new run with it.
 */
using vrk.core.decks;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>The player has entered.</summary>
public sealed class AsyncTournamentJoined : NetworkMessageEvent
{
    [JsonName("tournamentID")]
    public TournamentID? TournamentID { get; set; }

    [JsonName("entryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("deck")]
    public SerializableDeck? Deck { get; set; }

    /// <summary>
    /// The provider stores this object under EntryID, and doesn't read Deck above, so it has to be
    /// set.
    /// </summary>
    [JsonName("progress")]
    public AsyncTournamentProgress? Progress { get; set; }
}
