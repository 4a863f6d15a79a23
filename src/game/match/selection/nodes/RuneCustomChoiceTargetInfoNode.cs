using vantrel.match.selection.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>The player chooses a colour.</summary>
public sealed class RuneCustomChoiceTargetInfoNode(
    ISelectionNodeFactory factory,
    RuneCustomChoiceTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : CustomChoiceInfoNode(factory, info, mayCancel, root, parent, subsequent);
