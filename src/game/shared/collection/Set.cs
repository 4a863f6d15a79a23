using vrk.core.ids;

namespace vantrel.collection;

/// <summary>Cards that appeared together. Players choose among sets to see fewer cards.</summary>
public sealed class Set
{
    [JsonName("id")]
    public WrappedID ID { get; init; } = new(Guid.Empty);

    /// <summary>The key of the name that players read.</summary>
    [JsonName("name")]
    public string Name { get; init; } = "";

    /// <summary>The name of its picture.</summary>
    [JsonName("image")]
    public string Image { get; init; } = "";

    /// <summary>Those that its cards have.</summary>
    [JsonName("setNumbers")]
    public HashSet<int> SetNumbers { get; init; } = [];

    /// <summary>Groups of cards that belong to it as well, see <see cref="ArchetypeSetProvider"/>.</summary>
    [JsonName("archetypeSets")]
    public WrappedID[] ArchetypeSets { get; init; } = [];
}
