using vantrel.match.selection.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>The player says yes or no.</summary>
public sealed class YesNoCustomChoiceTargetInfoNode(
    ISelectionNodeFactory factory,
    YesNoCustomChoiceTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : CustomChoiceInfoNode(factory, info, mayCancel, root, parent, subsequent);
