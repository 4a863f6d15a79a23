/*
 * Lets the player pick entities for one step of a larger choice by moving them between two lists,
 * one of what is left and one of what is chosen. Select and Unselect move a single entity and
 * throw if it is not in the list it should leave. The chosen list decides whether the step is
 * satisfied and becomes its response. TakeSelections and ReturnSelections lend the chosen entities
 * out for a while and must be called as a pair.
 */
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses entities.</summary>
public class EntityListTargetNode(
    ISelectionNodeFactory factory,
    EntityListTargetInformation info,
    bool mayCancel,
    ISelectionRoot root,
    ISelectionNode parent,
    IEnumerable<TargetInformation> subsequent,
    string? kind = null)
    : TargetInfoNode(factory, info, mayCancel, root, parent, subsequent, kind), IEntityListSelection, IHintedEntitySelection
{
    /// <summary>
    /// A copy, because Select removes from it while clearState still needs the full set of targets.
    /// </summary>
    private readonly List<EntityID> availableSelections = [.. info.ValidTargets];
    private readonly List<EntityID> previousSelections = [];

    /// <summary>
    /// At the limit nothing is offered, but the remaining entities stay in the list and show up
    /// again after an Unselect. A limit of -1 means none.
    /// </summary>
    public IReadOnlyList<EntityID> AvailableSelections =>
        info.NumberToSelect == -1 || previousSelections.Count < info.NumberToSelect ? availableSelections : none;

    public IReadOnlyList<EntityID> PreviousSelections => previousSelections;

    public IReadOnlyList<EntityID> ForcedSelections => none;

    public int MaxToSelect => info.NumberToSelect;

    /// <summary>
    /// With no minimum given (-1) it is the full number, capped by the targets there are: 3 wanted
    /// of 2 valid ones gives 2.
    /// </summary>
    public int MinToSelect => info.MinimumToSelect != -1 ? info.MinimumToSelect : Math.Min(info.ValidTargets.Length, info.NumberToSelect);

    protected override bool hasClearableState => previousSelections.Count > 0;

    /// <summary>A step that isn't forced may be left empty, but not half done. Of too few targets all have to be chosen.</summary>
    protected override bool satisfied =>
        (!info.Forced && previousSelections.Count == 0) || previousSelections.Count >= Math.Min(MinToSelect, info.ValidTargets.Length);

    public void Select(EntityID entity)
    {
        if (!availableSelections.Remove(entity))
        {
            throw new InvalidOperationException("Attempted to select an entity that was not valid for selection.");
        }

        previousSelections.Add(entity);
    }

    public void Unselect(EntityID entity)
    {
        if (!previousSelections.Remove(entity))
        {
            throw new InvalidOperationException("Attempted to unselect an entity that was not previously selected.");
        }

        // The entity goes to the end, so the order may differ from the one in ValidTargets until
        // clearState rebuilds it.
        availableSelections.Add(entity);
    }

    public virtual ISelectionNode? PeekNode(EntityID entity) => NodeToAdvanceTo;

    public TargetStrength HintStrength(EntityID entity) => info.StrengthOf(entity);

    /// <summary>Hands over what is chosen, as if nothing were.</summary>
    public void TakeSelections(List<EntityID> taken)
    {
        // What is taken does not become available again; until it is returned it is in neither
        // list.
        taken.AddRange(previousSelections);
        previousSelections.Clear();
    }

    /// <summary>Takes back what <see cref="TakeSelections"/> has given away.</summary>
    public void ReturnSelections(List<EntityID> taken)
    {
        previousSelections.AddRange(taken);
        // Emptying the caller's list keeps a second call from adding the same entities twice.
        taken.Clear();
    }

    protected override void clearState()
    {
        previousSelections.Clear();
        availableSelections.Clear();
        availableSelections.AddRange(info.ValidTargets);
    }

    protected override TargetResponse getResponse() => new EntityListTargetResponse { EntityList = [.. previousSelections] };
}
