using vantrel.match.selection.messages;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>The player puts a card on top of a deck or below it.</summary>
public sealed class TopBottomCustomChoiceTargetInfoNode(
    ISelectionNodeFactory factory,
    TopBottomCustomChoiceTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : CustomChoiceInfoNode(factory, info, mayCancel, root, parent, subsequent)
{
    /// <summary>The card.</summary>
    public EntityID? Target => info.Target;
}
