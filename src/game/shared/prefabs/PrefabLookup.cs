using vrk.core.prefabs;

namespace vantrel.prefabs;

/// <summary>Templates by the situations that they are for. The first one that fits is used.</summary>
public sealed class PrefabLookup : PrefabLookup<MetaData, PrefabMetadata>
{
    [Authored]
    private List<Entry> entries = [];

    public override int EntryCount => entries.Count;

    protected override IEnumerable<PrefabLookupEntry<MetaData>> baseEntries => entries;

    /// <summary>Those with the most tags come first, and of equal ones those that were given first.</summary>
    public override void SetEntries(IEnumerable<KeyValuePair<PrefabMetadata, string>> newEntries) =>
        entries = [.. newEntries.Select(static pair => new Entry(pair.Key.GetMetadata(), pair.Value))
            .OrderByDescending(static entry => entry.Metadata.TagCount)];

    public sealed class Entry(MetaData metadata, string resourcePath) : PrefabLookupEntry<MetaData>(metadata, resourcePath)
    {
        public Entry()
            : this(new MetaData([]), "")
        {
        }
    }
}
