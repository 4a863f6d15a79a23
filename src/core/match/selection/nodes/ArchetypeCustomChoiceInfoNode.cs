using vrk.core.attributes;
using vrk.core.match.selection.answers;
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
    : TargetInfoNode(factory, info, mayCancel, root, parent, subsequent), IArchetypeCustomChoice, ISingleIntegerChoice
{
    public IReadOnlyList<ReadOnlyAttributes>? Buttons => info.Archs;

    public EntityID? SourceEntity => null;

    public int? SelectedNumber { get; private set; }

    protected override bool hasClearableState => SelectedNumber is not null;

    protected override bool satisfied => SelectedNumber is not null;

    public void Select(int number) => SelectedNumber = number;

    public ISelectionNode? PeekNode(int number) => NodeToAdvanceTo;

    protected override void clearState() => SelectedNumber = null;

    protected override TargetResponse getResponse() => new IntTargetResponse { Amount = SelectedNumber ?? -1 };
}
