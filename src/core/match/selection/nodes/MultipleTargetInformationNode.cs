/*
 * Collects the targets of one source and then returns to the parent, where the sources are listed.
 * The chosen list is the only lasting state; what is available is worked out from it on each read.
 * Select and Unselect change the list and then call a hook of the same name in lower case, through
 * which a derived class can react.
 */
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>What one of several things is aimed at. After it the player is back at the choice among the things.</summary>
public class MultipleTargetInformationNode(MultipleTargetInformation info, EntityID source, ISelectionRoot root, ISelectionNode parent)
    : SelectionNode(root, parent), IEntityListSelection
{
    private readonly List<EntityID> selected = [];
    private readonly List<EntityID> available = [];

    public EntityID Source { get; } = source;

    public IReadOnlyList<TargetInfo> TargetInfos => info.Targets;

    public bool SelectionMade => selected.Count > 0;

    /// <summary>
    /// The parent reads this too, to tell whether the source is finished.
    /// </summary>
    public override bool MayAdvance => selected.Count >= MinToSelect;

    public override bool MayCancel => true;

    public override ISelectionNode? NodeToAdvanceTo => Parent;

    public override LocalizableTextVariables? Prompt => info.TargetPrompt;

    /// <summary>
    /// The same list is refilled and returned on each read, so a result held from before changes
    /// with it.
    /// </summary>
    public IReadOnlyList<EntityID> AvailableSelections
    {
        get
        {
            available.Clear();

            if (selected.Count < MaxToSelect)
            {
                foreach (var target in info.Targets)
                {
                    if (!selected.Contains(target.Entity!))
                    {
                        available.Add(target.Entity!);
                    }
                }
            }

            return available;
        }
    }

    public IReadOnlyList<EntityID> PreviousSelections => selected;

    public IReadOnlyList<EntityID> ForcedSelections => none;

    public int MaxToSelect => info.NumberToSelect == -1 ? info.Targets.Length : info.NumberToSelect;

    /// <summary>
    /// With -1 all targets have to be chosen: 3 targets give a minimum and a maximum of 3. With 2
    /// the player may stop after one.
    /// </summary>
    public int MinToSelect => info.NumberToSelect == -1 ? info.Targets.Length : 1;

    protected override bool hasClearableState => selected.Count > 0;

    /// <summary>Forgets the targets, of which others may have been told, without taking them back there.</summary>
    public override void Enter(bool fromCancel) => selected.Clear();

    public void Select(EntityID entity)
    {
        // The limit is checked before duplicates, so at the maximum even an entity already chosen
        // throws.
        if (selected.Count >= MaxToSelect)
        {
            throw new InvalidOperationException("Attempted to select more entities than are valid.");
        }

        if (!selected.Contains(entity))
        {
            selected.Add(entity);
        }

        // Runs for a repeated entity too, although the list does not grow, so an override may be
        // told of the same one twice.
        select(entity);
    }

    public void Unselect(EntityID entity)
    {
        // An entity that was not chosen is no error here, and the hook still runs for it.
        selected.Remove(entity);
        unselect(entity);
    }

    public ISelectionNode? PeekNode(EntityID entity) => NodeToAdvanceTo;

    protected virtual void select(EntityID entity)
    {
    }

    protected virtual void unselect(EntityID entity)
    {
    }

    protected override void clearState()
    {
        // Goes through a copy because Unselect removes from the list, and through Unselect so that
        // the hook hears of each entity, unlike in Enter.
        foreach (var entity in selected.ToArray())
        {
            Unselect(entity);
        }
    }
}
