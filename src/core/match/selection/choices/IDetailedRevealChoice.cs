using vrk.core.match.messages;

namespace vrk.core.match.selection.choices;

/// <summary>A choice among entities that were hidden until now. Alike ones are shown once, with their number.</summary>
public interface IDetailedRevealChoice : ISelectionNode
{
    IReadOnlyList<SerializedEntity> RevealedEntities { get; }

    IReadOnlyDictionary<EntityID, int> ValidTargetCounts { get; }

    IReadOnlyDictionary<EntityID, SerializedEntity> RevealedEntitiesByID { get; }
}
