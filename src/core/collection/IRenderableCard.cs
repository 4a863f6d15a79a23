using vrk.core.attributes;

namespace vrk.core.collection;

/// <summary>Names a card so that it can be shown.</summary>
public interface IRenderableCard
{
    Guid Guid { get; }

    /// <summary>What differs from its archetype, if anything does.</summary>
    ReadOnlyAttributes? Attributes { get; }
}
