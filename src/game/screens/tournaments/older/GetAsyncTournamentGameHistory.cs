/*
 * Names the tournament and the run whose matches are wanted, both fixed when the request is made.
 */
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Asks for the matches of a run.</summary>
[VrkJsonMessage]
public sealed class GetAsyncTournamentGameHistory(TournamentID tournamentID, TournamentEntryID entryID)
{
    [JsonName("TournamentID")]
    public TournamentID TournamentID => tournamentID;

    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entryID;
}
