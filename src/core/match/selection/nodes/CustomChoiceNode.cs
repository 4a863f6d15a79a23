/*
 * Asks for one button and answers with its number. Select stores the number, which lets the player
 * advance; no node follows, so the stored number is all that the answer carries. Unlike the card
 * variant, it leaves the rule for cancelling to RootSelection.
 */
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player presses one of some buttons, or none.</summary>
public class CustomChoiceNode(CustomChoiceRequired message, ISelectionNodeFactory factory)
    : RootSelection(message, factory), ICustomChoice, ISingleIntegerChoice
{
    public IReadOnlyList<LocalizableTextVariables> Choices => message.Buttons;

    public EntityID? SourceEntity => message.SourceEntity;

    public int? SelectedNumber { get; private set; }

    public override bool MayAdvance => SelectedNumber is not null;

    public override ISelectionNode? NodeToAdvanceTo => null;

    protected override bool hasClearableState => SelectedNumber is not null;

    public void Select(int number) => SelectedNumber = number;

    public ISelectionNode? PeekNode(int number) => null;

    protected override void clearState() => SelectedNumber = null;

    protected override string GetKind() => message.Kind ?? "";

    /// <summary>
    /// The flag for cancelling is not read: a missing number alone turns the answer into -1.
    /// </summary>
    protected override object getResponseMessage(bool cancelled) => Outgoing.CustomChoice(message, SelectedNumber ?? -1);
}
