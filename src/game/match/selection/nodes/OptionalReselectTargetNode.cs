/*
 * Borrows the targets of the parent step on entering and offers them as its own choices. Selecting
 * hands them back and notes that they are to be used again; going on without that also hands them
 * back, but answers with an empty response. The parent therefore has to be entered and answered
 * first, and its list is what the final answer is read from.
 */
using vantrel.match.selection.messages;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.nodes;

/// <summary>
/// The player may choose the targets of the step before once more: any of them stands for all. While the player decides, they
/// are here, and the step before shows none.
/// </summary>
public sealed class OptionalReselectTargetNode(
    ISelectionNodeFactory factory,
    OptionalReselectTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent)
    : TargetInfoNode(factory, info, mayCancel, root, parent, subsequent), IEntityListSelection, IHintedEntitySelection
{
    /// <summary>
    /// Null if the parent is another kind of node. Then nothing is offered, and the answer names no
    /// targets.
    /// </summary>
    private readonly EntityListTargetNode? parentSelection = parent as EntityListTargetNode;
    private readonly List<EntityID> available = [];
    private bool previousTargetSelected;

    public override bool MayCancel => false;

    public override LocalizableTextVariables? Prompt => info.Prompt;

    public IReadOnlyList<EntityID> AvailableSelections => available;

    public IReadOnlyList<EntityID> PreviousSelections => none;

    public IReadOnlyList<EntityID> ForcedSelections => none;

    public int MaxToSelect => 1;

    public int MinToSelect => -1;

    protected override bool hasClearableState => previousTargetSelected;

    /// <summary>
    /// Going on needs no pick, because declining is an answer as well.
    /// </summary>
    protected override bool satisfied => true;

    public void Select(EntityID entity)
    {
        // The argument doesn't matter, as the whole list goes back. This has to happen before
        // getResponse, which reads the targets from the parent.
        parentSelection?.ReturnSelections(available);
        previousTargetSelected = true;
    }

    public void Unselect(EntityID entity)
    {
    }

    public ISelectionNode? PeekNode(EntityID entity) => NodeToAdvanceTo;

    public TargetStrength HintStrength(EntityID entity) => TargetStrength.Strong;

    protected override void enter() => parentSelection?.TakeSelections(available);

    protected override void clearState() => previousTargetSelected = false;

    protected override TargetResponse getResponse()
    {
        if (!previousTargetSelected)
        {
            parentSelection?.ReturnSelections(available);
            return new EntityListTargetResponse();
        }

        return new EntityListTargetResponse { EntityList = [.. parentSelection?.PreviousSelections ?? none] };
    }
}
