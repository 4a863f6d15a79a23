using vrk.core.attributes;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player has to choose one of some cards that nobody has, as a part of a larger choice.</summary>
public sealed class ArchetypeCustomChoiceInfoNode(
    ISelectionNodeFactory factory,
    ArchetypeCustomChoiceTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : NumberNode(factory, info, mayCancel, root, parent, subsequent), IArchetypeCustomChoice
{
    public IReadOnlyList<ReadOnlyAttributes>? Buttons => info.Archs;

    public EntityID? SourceEntity => null;
}
