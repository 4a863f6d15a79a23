using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>A step in which the player chooses a number, or one of several things by its number.</summary>
/// <inheritdoc cref="TargetInfoNode(ISelectionNodeFactory, TargetInformation, bool, ISelectionRoot, ISelectionNode, IEnumerable{TargetInformation}, string?)"/>
public abstract class NumberNode(
    ISelectionNodeFactory factory,
    TargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent,
    string? kind = null)
    : TargetInfoNode(factory, info, mayCancel, root, parent, subsequent, kind), ISingleIntegerChoice
{
    public int? SelectedNumber { get; private set; }

    protected override bool hasClearableState => SelectedNumber is not null;

    protected override bool satisfied => SelectedNumber is not null;

    /// <summary>What the server hears if the player chooses none.</summary>
    protected virtual int unanswered => -1;

    public void Select(int number) => SelectedNumber = number;

    public ISelectionNode? PeekNode(int number) => NodeToAdvanceTo;

    protected override void clearState() => SelectedNumber = null;

    protected override TargetResponse getResponse() => new IntTargetResponse { Amount = SelectedNumber ?? unanswered };
}
