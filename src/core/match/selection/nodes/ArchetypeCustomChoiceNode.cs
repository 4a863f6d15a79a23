/*
 * Keeps one picked number for a question that forms a whole selection of its own. Select stores
 * the number, MayAdvance turns true once it is there, and with no next node the answer is built
 * from it.
 */
using vrk.core.attributes;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player has to choose one of some cards that nobody has.</summary>
public sealed class ArchetypeCustomChoiceNode(ArchetypeCustomChoiceRequired message, ISelectionNodeFactory factory)
    : RootSelection(message, factory), IArchetypeCustomChoice, ISingleIntegerChoice
{
    public IReadOnlyList<ReadOnlyAttributes>? Buttons => message.Buttons;

    public EntityID? SourceEntity => message.SourceEntity;

    public int? SelectedNumber { get; private set; }

    public override bool MayAdvance => SelectedNumber is not null;

    /// <summary>
    /// Not even a number already picked makes cancelling possible here.
    /// </summary>
    public override bool MayCancel => false;

    public override ISelectionNode? NodeToAdvanceTo => null;

    protected override bool hasClearableState => SelectedNumber is not null;

    public void Select(int number) => SelectedNumber = number;

    public ISelectionNode? PeekNode(int number) => null;

    protected override void clearState() => SelectedNumber = null;

    /// <summary>
    /// Without a picked number -1 goes out, so that 0 stays a real choice.
    /// </summary>
    protected override object getResponseMessage(bool cancelled) => Outgoing.CustomChoice(message, SelectedNumber ?? -1);
}
