/*
 * Adds the revealed cards and their counts to the ordinary choice of entities, which the base
 * class handles in full.
 */
using vrk.core.match.messages;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses entities that were hidden until now. Alike ones are shown once, with their number.</summary>
public sealed class RevealDetailedEntityListTargetInfoNode(
    ISelectionNodeFactory factory,
    RevealDetailedEntityListTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : EntityListTargetNode(factory, info, mayCancel, root, parent, subsequent), IDetailedRevealChoice
{
    public IReadOnlyList<SerializedEntity> RevealedEntities => info.RevealEntities;

    public IReadOnlyDictionary<EntityID, int> ValidTargetCounts => info.ValidTargetCounts;

    /// <summary>
    /// Built on the first read and kept from then on. An entity without an ID, or two with the same
    /// one, would make that read throw.
    /// </summary>
    public IReadOnlyDictionary<EntityID, SerializedEntity> RevealedEntitiesByID =>
        field ??= info.RevealEntities.ToDictionary(static entity => entity.EntityID!);
}
