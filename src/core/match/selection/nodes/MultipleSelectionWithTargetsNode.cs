/*
 * Lets the player go back and forth between a list of sources and the targets of each. The
 * constructor makes one child node per source; Select names the source whose node comes next, and
 * that node leads back here. Sources whose node may advance count as finished and move from the
 * available list to the previous one. With no source selected, advancing ends the whole selection,
 * which is allowed only once the forced sources and forced targets are dealt with. The answer then
 * gathers the targets of the finished sources.
 */
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>Several things each choose their targets, one after the other and in any order. One answer tells of all.</summary>
public sealed class MultipleSelectionWithTargetsNode : RootSelection, IEntityListSelection
{
    private readonly MultipleSelectionWithTargetsRequired message;
    /// <summary>
    /// Keeps the order of the message, in which the lists and the answer then name the sources.
    /// </summary>
    private readonly OrderedDictionary<EntityID, MultipleTargetInformationNode> targetSelections = [];

    /// <summary>Those that can choose a target which has to be chosen.</summary>
    private readonly HashSet<EntityID> validDistinctSecondStageSources = [];
    /// <summary>
    /// Reused by each check of the forced targets, so it holds nothing of worth between calls.
    /// </summary>
    private readonly HashSet<EntityID> distinctSecondStageSelectionsScratch = [];
    /// <summary>
    /// This list and the next are refilled whenever their property is read, so a caller that needs
    /// a lasting result has to copy it. Being separate, they can be read side by side.
    /// </summary>
    private readonly List<EntityID> available = [];
    private readonly List<EntityID> previous = [];
    /// <summary>
    /// The most picks that the sources able to reach a forced target can make together.
    /// </summary>
    private readonly int maximumSecondStageSelectionCount;

    public MultipleSelectionWithTargetsNode(MultipleSelectionWithTargetsRequired message, ISelectionNodeFactory factory)
        : base(message, factory)
    {
        this.message = message;

        foreach (var (source, info) in message.TargetMap)
        {
            var node = factory.GetSelection(info, source, this, this);
            children.Add(node);
            targetSelections.Add(source, node);

            // One forced target among its targets is enough for a source to count, and then its
            // full maximum is added.
            if (info.Targets.Any(target => message.ForcedSecondStageTargets.Contains(target.Entity!)))
            {
                validDistinctSecondStageSources.Add(source);
                maximumSecondStageSelectionCount += node.MaxToSelect;
            }
        }
    }

    /// <summary>Whose targets come next; null while the player is here.</summary>
    public EntityID? SelectedEntity { get; private set; }

    /// <summary>The targets of each thing that has enough of them.</summary>
    public OrderedDictionary<EntityID, EntityID[]> CommitedSelections
    {
        get
        {
            var chosen = new OrderedDictionary<EntityID, EntityID[]>();

            foreach (var (source, node) in targetSelections)
            {
                if (node.MayAdvance)
                {
                    chosen.Add(source, [.. node.PreviousSelections]);
                }
            }

            return chosen;
        }
    }

    /// <summary>
    /// Advancing means two things: with a source selected it leads to its targets, without one it
    /// finishes the answer.
    /// </summary>
    public override bool MayAdvance => SelectedEntity is not null || (allForcedHaveChosen() && allForcedAreChosen());

    public override bool MayCancel => SelectedEntity is not null;

    public override ISelectionNode? NodeToAdvanceTo => SelectedEntity is null ? null : targetSelections[SelectedEntity];

    public IReadOnlyList<EntityID> AvailableSelections => list(available, finished: false);

    public IReadOnlyList<EntityID> PreviousSelections => list(previous, finished: true);

    public IReadOnlyList<EntityID> ForcedSelections => message.ForcedTargets;

    public int MaxToSelect => 1;

    /// <summary>
    /// Once the answer could be sent, picking another source is optional.
    /// </summary>
    public int MinToSelect => MayAdvance ? 0 : 1;

    protected override bool hasClearableState => SelectedEntity is not null;

    public void Select(EntityID entity)
    {
        if (!AvailableSelections.Contains(entity))
        {
            throw new InvalidOperationException("Attempted to select an entity that was not valid for selection.");
        }

        SelectedEntity = entity;
    }

    /// <summary>Takes back whose turn it is, or the targets of one that has chosen.</summary>
    public void Unselect(EntityID entity)
    {
        // This test has to come first: while a source is selected, PreviousSelections holds just
        // that one, and unselecting it should leave its targets alone.
        if (entity == SelectedEntity)
        {
            SelectedEntity = null;
        }
        else if (PreviousSelections.Contains(entity))
        {
            targetSelections[entity].Cancelled();
        }
        else
        {
            throw new InvalidOperationException("Attempted to unselect an entity that was not previously selected.");
        }
    }

    public ISelectionNode? PeekNode(EntityID entity) => targetSelections[entity];

    protected override void clearState() => SelectedEntity = null;

    protected override object getResponseMessage(bool cancelled) => Outgoing.MultipleSelectionWithTargets(message, CommitedSelections);

    /// <summary>
    /// While a source is selected, the list of finished ones shows only it and the available list
    /// is empty, so no second source can be selected before the first is taken back.
    /// </summary>
    private List<EntityID> list(List<EntityID> entities, bool finished)
    {
        entities.Clear();

        if (SelectedEntity is null)
        {
            foreach (var (source, node) in targetSelections)
            {
                if (node.MayAdvance == finished)
                {
                    entities.Add(source);
                }
            }
        }
        else if (finished)
        {
            entities.Add(SelectedEntity);
        }

        return entities;
    }

    private bool allForcedHaveChosen()
    {
        foreach (var source in message.ForcedTargets)
        {
            // A forced source that has no entry in the target map blocks the answer as well.
            if (!targetSelections.TryGetValue(source, out var node) || !node.MayAdvance)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whether each target that has to be chosen is; or as many of them as can be, with no choice left for the others.</summary>
    private bool allForcedAreChosen()
    {
        var forced = message.ForcedSecondStageTargets;
        var chosen = distinctSecondStageSelectionsScratch;
        chosen.Clear();

        if (forced.Length == 0)
        {
            return true;
        }

        foreach (var source in validDistinctSecondStageSources)
        {
            // Targets of a source that has too few of them do not count yet.
            if (targetSelections[source] is { MayAdvance: true } node)
            {
                chosen.UnionWith(node.PreviousSelections);
            }
        }

        // With A, B and C forced and two sources of one pick each, A and B suffice: 2 picks of at
        // most 2, both forced. A and X fail because X is not forced, and A picked twice fails
        // because the set then holds only 1.
        return chosen.IsSupersetOf(forced) || (chosen.Count == maximumSecondStageSelectionCount && chosen.IsSubsetOf(forced));
    }
}
