using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player presses one of some buttons, as a part of a larger choice.</summary>
public class CustomChoiceInfoNode(
    ISelectionNodeFactory factory,
    CustomChoiceTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : TargetInfoNode(factory, info, mayCancel, root, parent, subsequent, info.Name), ICustomChoice, ISingleIntegerChoice
{
    public IReadOnlyList<LocalizableTextVariables> Choices => info.Choices;

    public IReadOnlyList<LocalizableText> Titles => info.Titles;

    public EntityID? SourceEntity => null;

    public int? SelectedNumber { get; private set; }

    protected override bool hasClearableState => SelectedNumber is not null;

    protected override bool satisfied => SelectedNumber is not null;

    public void Select(int number) => SelectedNumber = number;

    public ISelectionNode? PeekNode(int number) => NodeToAdvanceTo;

    protected override void clearState() => SelectedNumber = null;

    protected override TargetResponse getResponse() => new IntTargetResponse { Amount = SelectedNumber ?? -1 };
}
