using vrk.core.archetypes;

namespace vantrel.tournaments.records;

/// <summary>Something that comes with an entry.</summary>
public sealed class EntryGrantedProduct
{
    [JsonName("ArchetypeID")]
    public ArchetypeID? ArchetypeID { get; set; }

    [JsonName("GrantLimit")]
    public int GrantLimit { get; set; }
}
