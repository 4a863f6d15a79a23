using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses one entity, or none if they need not. The next step depends on which.</summary>
/// <param name="message">What the server asks.</param>
/// <param name="factory">Makes the steps that follow.</param>
/// <param name="isForced">Whether the player has to choose.</param>
/// <param name="kind">See <see cref="ISelectionNode.Kind"/>.</param>
/// <param name="preferences">What the server thinks of the entities.</param>
public abstract class OneEntitySelection<TStep>(
    SelectionMessage message, ISelectionNodeFactory factory, bool isForced, string? kind, Tuple<EntityID, TargetPreference>[] preferences)
    : RootSelection(message, factory), IEntityListSelection, IHintedEntitySelection
    where TStep : class?, ISelectionNode?
{
    private IReadOnlyList<EntityID> previous = none;

    public override bool MayAdvance => !isForced || previous.Count > 0;

    public override bool MayCancel => !isForced || previous.Count > 0;

    public override ISelectionNode? NodeToAdvanceTo => previous is [var chosen] ? nextSteps[chosen] : null;

    public IReadOnlyList<EntityID> AvailableSelections => previous.Count > 0 ? none : nextSteps.Keys;

    public IReadOnlyList<EntityID> PreviousSelections => previous;

    public IReadOnlyList<EntityID> ForcedSelections => none;

    public int MaxToSelect => 1;

    public int MinToSelect => isForced ? 1 : 0;

    /// <summary>For each entity that can be chosen; null where the answer is complete with it.</summary>
    protected OrderedDictionary<EntityID, TStep> nextSteps { get; } = [];

    protected override bool hasClearableState => previous.Count > 0;

    public virtual void Select(EntityID entity) => previous = [entity];

    public void Unselect(EntityID entity)
    {
        if (!previous.Contains(entity))
        {
            throw new InvalidOperationException("Attempt to unselect an entity that was not previously selected.");
        }

        previous = none;
    }

    public ISelectionNode? PeekNode(EntityID entity) => nextSteps[entity];

    public TargetStrength HintStrength(EntityID entity) => preferences.StrengthOf(entity);

    protected override void clearState() => previous = none;

    protected override string GetKind() => kind ?? "";
}
