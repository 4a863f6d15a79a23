using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Asks for the packs of a run that the player hasn't opened.</summary>
[VrkJsonMessage]
public sealed class GetUnacknowledgedPacks(TournamentEntryID entryID)
{
    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entryID;
}
