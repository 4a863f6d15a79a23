using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.data;

/// <summary>The packs of a run that the player hasn't opened, as they are now.</summary>
public sealed class TournamentPacksData(TournamentEntryID entryID) : DataComponent
{
    public TournamentEntryID EntryID => entryID;

    public IReadOnlyList<UnacknowledgedPack> Packs => VantrelTournamentUtil.GetUnacknowledgedPacks(entryID) ?? [];
}
