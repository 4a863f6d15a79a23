using vrk.core.attributes;

namespace vrk.core.match.selection.choices;

/// <summary>A choice among entities that were hidden until now.</summary>
public interface IRevealChoice : ISelectionNode
{
    IReadOnlyDictionary<EntityID, ReadOnlyAttributes> RevealedEntities { get; }
}
