using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>Takes the prizes of a run.</summary>
[VrkJsonMessage]
public sealed class ClaimAsyncTournamentReward(TournamentEntryID entryID)
{
    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entryID;
}
