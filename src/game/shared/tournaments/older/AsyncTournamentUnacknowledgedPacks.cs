using vantrel.tournaments.records;
using vrk.core.ids;

namespace vantrel.tournaments.older;

/// <summary>The packs of a run that the player hasn't opened.</summary>
public sealed class AsyncTournamentUnacknowledgedPacks : NetworkMessageEvent
{
    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }

    [JsonName("Packs")]
    public UnacknowledgedPack[] Packs { get; set; } = [];

    /// <summary>Whether there is more than packs.</summary>
    [JsonName("AdditionalRewards")]
    public bool? AdditionalRewards { get; set; }
}
