using vrk.core.archetypes;

namespace vantrel.tournaments.records;

/// <summary>A pack of a run that the player hasn't opened. Its cards are theirs already.</summary>
public sealed class UnacknowledgedPack
{
    [JsonName("PackID")]
    public Guid PackID { get; set; }

    [JsonName("ProductID")]
    public ArchetypeID? ProductID { get; set; }

    [JsonName("Contents")]
    public ArchetypeID[] Contents { get; set; } = [];

    /// <summary>The packs that are left when one was opened.</summary>
    public static UnacknowledgedPack[] Without(UnacknowledgedPack[] packs, Guid opened) => Array.FindAll(packs, pack => pack.PackID != opened);
}
