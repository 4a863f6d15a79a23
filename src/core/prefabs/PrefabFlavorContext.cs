namespace vrk.core.prefabs;

/// <summary>The words that describe a situation.</summary>
public readonly struct PrefabFlavorContext(IEnumerable<string>? flavors) : IMetadataMatcher<PrefabFlavorsMetaData>
{
    private readonly HashSet<string>? flavors = [.. flavors ?? []];

    public ICollection<string> Flavors => flavors ?? [];

    /// <summary>The same situation with more words.</summary>
    public PrefabFlavorContext WithFlavors(params IEnumerable<string> more) => new(Flavors.Concat(more));

    public bool Match(PrefabFlavorsMetaData metadata) => metadata.IsMatch(Flavors);

    public override string ToString() => string.Join(", ", Flavors);
}
