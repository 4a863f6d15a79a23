using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>The player has opened a pack of a run.</summary>
public sealed class PackAcknowledged : NetworkMessageEvent
{
    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("PackID")]
    public Guid PackID { get; set; }
}
