using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>The player opens a pack of a run.</summary>
[VrkJsonMessage]
public sealed class AcknowledgePack(TournamentEntryID entryID, Guid packID)
{
    [JsonName("EntryID")]
    public TournamentEntryID EntryID => entryID;

    [JsonName("PackID")]
    public Guid PackID => packID;
}
