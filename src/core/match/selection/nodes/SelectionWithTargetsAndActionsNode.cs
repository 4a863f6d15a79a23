using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player's free choice: with whom or what they do something. Then comes what, and then to whom.</summary>
public sealed class SelectionWithTargetsAndActionsNode : RootSelection, IEntityListSelection, IHintedEntitySelection
{
    private readonly SelectionWithTargetsAndActionsRequired message;
    private readonly OrderedDictionary<EntityID, IActionSelection> selectionsMap = [];
    private readonly EntityID[] all;
    private IReadOnlyList<EntityID> previous = none;

    public SelectionWithTargetsAndActionsNode(SelectionWithTargetsAndActionsRequired message, ISelectionNodeFactory factory)
        : base(message, factory)
    {
        this.message = message;

        foreach (var actions in message.TargetMap.GroupBy(static row => row.EntityID!))
        {
            var steps = new OrderedDictionary<SelectableAction, TargetInformation[]>();

            foreach (var row in actions)
            {
                steps.Add(row.SelectableAction!, row.TargetInfoList);
            }

            selectionsMap.Add(actions.Key, factory.GetSelection(steps, this, this));
        }

        all = [.. selectionsMap.Keys];
        PredictiveTargets = PredictiveTargetInfo.ReadAll(message.Params);
    }

    /// <summary>What can be done with each entity.</summary>
    public IReadOnlyDictionary<EntityID, IActionSelection> SelectionsMap => selectionsMap;

    /// <summary>Whom actions will hit though nobody aims them there.</summary>
    public IReadOnlyList<PredictiveTargetInfo> PredictiveTargets { get; }

    /// <summary>Whether no spells wait.</summary>
    public bool StackEmpty => message.Params.GetValueOrDefault("StackEmpty") is true;

    public IReadOnlyDictionary<string, object?> GetSelectionParams => message.Params;

    public IReadOnlyList<SelectionWithTargetsAndActionsRequired.TargetsAndActions> TargetMap => message.TargetMap;

    public override bool MayAdvance => !message.Forced || previous.Count > 0;

    public override bool MayCancel => !message.Forced || previous.Count > 0;

    public override ISelectionNode? NodeToAdvanceTo => previous.Count > 0 ? selectionsMap[previous[0]] : null;

    public IReadOnlyList<EntityID> AvailableSelections => previous.Count > 0 ? none : all;

    public IReadOnlyList<EntityID> PreviousSelections => previous;

    public IReadOnlyList<EntityID> ForcedSelections => none;

    public int MaxToSelect => 1;

    public int MinToSelect => message.Forced ? 1 : 0;

    protected override bool hasClearableState => previous.Count > 0;

    public void Select(EntityID entity) => previous = [entity];

    public void Unselect(EntityID entity)
    {
        if (!previous.Contains(entity))
        {
            throw new InvalidOperationException("Attempt to unselect an entity that was not previously selected.");
        }

        previous = none;
    }

    public ISelectionNode? PeekNode(EntityID entity) => selectionsMap[entity];

    public TargetStrength HintStrength(EntityID entity) => message.TargetPreferences.StrengthOf(entity);

    protected override void clearState() => previous = none;

    protected override string GetKind() => message.TargetType ?? "";

    protected override object getResponseMessage(bool cancelled) => previous is [var chosen]
        ? Outgoing.SelectionWithTargetsAndActions(message, chosen, selectionsMap[chosen].SelectedAbility, getResponses())
        : Outgoing.SelectionWithTargetsAndActions(message, entity: null, action: null, []);
}
