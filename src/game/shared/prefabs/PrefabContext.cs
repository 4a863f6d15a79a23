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

    public IReadOnlyCollection<string> Tags => tags ?? [];

    /// <summary>The same situation with more tags.</summary>
    public PrefabContext WithTags(params IEnumerable<string> more) => new(Tags.Concat(more));

    public bool Match(MetaData metadata) => metadata.IsMatch(tags);

    public override string ToString() => string.Join(", ", Tags);
}
