/*
 * Names the run that the player gives up by its entry ID.
 */
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Gives up a run.</summary>
[VrkJsonMessage]
public sealed class ResignTournamentRun(TournamentEntryID entryID)
{
    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entryID;
}
