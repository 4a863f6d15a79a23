namespace vrk.core.prefabs;

/// <summary>Tells templates apart by the situations that they fit, in words.</summary>
public sealed class PrefabByFlavorLookup : PrefabLookup<PrefabFlavorsMetaData, PrefabByFlavorMetadata>
{
    [Authored]
    private List<Entry> entries = [];

    public override int EntryCount => entries.Count;

    protected override IEnumerable<PrefabLookupEntry<PrefabFlavorsMetaData>> baseEntries => entries;

    /// <summary>Those with the most words come first, and of equal ones those that were given first.</summary>
    public override void SetEntries(IEnumerable<KeyValuePair<PrefabByFlavorMetadata, string>> newEntries) =>
        entries =
        [
            .. newEntries
                .Select(static pair => new Entry(pair.Key.GetMetadata(), pair.Value))
                .OrderByDescending(static entry => entry.Metadata.FlavorCount),
        ];

    public sealed class Entry(PrefabFlavorsMetaData metadata, string resourcePath) : PrefabLookupEntry<PrefabFlavorsMetaData>(metadata, resourcePath)
    {
        public Entry()
            : this(default, "")
        {
        }

        public Entry(Entry other)
            : this(other.Metadata, other.ResourcePath)
        {
        }
    }
}
