/*
 * Makes a step in which the player chooses from a list of entities and, through IRevealChoice,
 * also exposes the attributes of the hidden ones; choosing and answering are left to
 * EntityListTargetNode.
 */
using vrk.core.attributes;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses entities that were hidden until now.</summary>
public sealed class RevealEntityListTargetInfoNode(
    ISelectionNodeFactory factory,
    RevealEntityListTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : EntityListTargetNode(factory, info, mayCancel, root, parent, subsequent), IRevealChoice
{
    public IReadOnlyDictionary<EntityID, ReadOnlyAttributes> RevealedEntities => info.RevealEntities;
}
