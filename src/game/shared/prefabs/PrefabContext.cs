using vrk.core.prefabs;
using vrk.core.services;

namespace vantrel.prefabs;

/// <summary>A situation for which a template is needed, in tags. <see cref="ContextExtensions"/> knows what there is to say.</summary>
public readonly struct PrefabContext : IMetadataMatcher<MetaData>
{
    private readonly HashSet<string>? tags;

    public PrefabContext(IEnumerable<string> tags)
    {
        this.tags = [.. tags];

        if (Finder.TryFind(out IContextTag? always) && always.ContextTag.Length > 0)
        {
            this.tags.Add(always.ContextTag);
        }
    }

    private PrefabContext(HashSet<string> tags) => this.tags = tags;

    public IReadOnlyCollection<string> Tags => tags ?? [];

    /// <summary>The same situation with more tags.</summary>
    public PrefabContext WithTags(params IEnumerable<string> more)
    {
        if (tags is null)
        {
            return new PrefabContext(more);
        }

        var all = new HashSet<string>(tags);
        all.UnionWith(more);
        return new PrefabContext(all);
    }

    public bool Match(MetaData metadata) => metadata.IsMatch(tags);

    public override string ToString() => string.Join(", ", Tags);
}
