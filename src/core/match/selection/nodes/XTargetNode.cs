using vrk.core.match.selection.answers;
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
    : TargetInfoNode(factory, info, mayCancel, root, parent, subsequent), ISingleIntegerChoice, IIntegerSelection
{
    public int Min => info.Min;

    public int Max => info.Max;

    public int? SelectedNumber { get; private set; }

    protected override bool hasClearableState => SelectedNumber is not null;

    protected override bool satisfied => !info.Forced || SelectedNumber is not null;

    public void Select(int number) => SelectedNumber = number;

    public ISelectionNode? PeekNode(int number) => NodeToAdvanceTo;

    protected override void clearState() => SelectedNumber = null;

    protected override TargetResponse getResponse() => new IntTargetResponse { Amount = SelectedNumber ?? info.Min };
}
