using vrk.core.prefabs;

namespace vantrel.prefabs;

/// <summary>A situation for which a template is needed, in tags. <see cref="ContextExtensions"/> knows what there is to say.</summary>
public readonly struct PrefabContext : IMetadataMatcher<MetaData>
{
    private readonly Situation? situation;

    public PrefabContext(IEnumerable<string> tags) =>
        situation = new Situation(null, Finder.TryFind(out IContextTag? always) && always.ContextTag.Length > 0 ? [.. tags, always.ContextTag] : [.. tags]);

    private PrefabContext(Situation situation) => this.situation = situation;

    public IReadOnlyCollection<string> Tags => situation?.All ?? [];

    /// <summary>The same situation with more tags.</summary>
    public PrefabContext WithTags(params IEnumerable<string> more) =>
        situation is null ? new PrefabContext(more) : new PrefabContext(new Situation(situation, [.. more]));

    public bool Match(MetaData metadata) => metadata.IsMatch(situation?.All);

    public override string ToString() => string.Join(", ", Tags);

    /// <summary>All that happens in a match has one, but few need a template. So the tags are put together only when somebody asks.</summary>
    private sealed class Situation(Situation? outer, string[] tags)
    {
        public HashSet<string> All => field ??= [.. outer?.All ?? [], .. tags];
    }
}
