using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses a number. Whoever may leave it open and does chooses the smallest.</summary>
public sealed class XTargetNode(
    ISelectionNodeFactory factory,
    XTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : NumberNode(factory, info, mayCancel, root, parent, subsequent), IIntegerSelection
{
    public int Min => info.Min;

    public int Max => info.Max;

    protected override bool satisfied => !info.Forced || SelectedNumber is not null;

    protected override int unanswered => info.Min;
}
