using vrk.core.prefabs;

namespace vantrel.prefabs;

/// <summary>The tags that a situation must have for a template to fit, and with a "!" in front, those that it must not have.</summary>
public struct MetaData
{
    [Authored]
    private List<string>? tags;

    public MetaData(IEnumerable<string>? tags) => this.tags = tags?.ToList();

    /// <summary>The more there are, the fewer situations fit.</summary>
    public readonly int TagCount => tags?.Count ?? 0;

    /// <summary>A situation that says less than the template never fits, not even where tags must be missing.</summary>
    public readonly bool IsMatch(ICollection<string>? contextTags) =>
        tags is null
            ? contextTags is null or { Count: 0 }
            : tags.Count <= (contextTags?.Count ?? 0) && new PrefabFlavorsMetaData(tags.Where(static tag => tag.Length > 0)).IsMatch(contextTags ?? []);

    public override readonly string ToString() => string.Join(", ", tags ?? []);
}
