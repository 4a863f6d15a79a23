/*
 * Lets the player pick one action of an entity and leads on to that action's first step. The
 * constructor splits each action's steps: those left to the player become a child node, those the
 * server has made are kept as predicted targets. Select only records the ability; NodeToAdvanceTo
 * then looks up its node. Entering the node forgets the choice.
 */
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses what to do with an entity.</summary>
public sealed class ActionsNode : SelectionNode, IActionSelection
{
    private static readonly IReadOnlyList<SelectableAction> noActions = [];

    private readonly SelectableAction[] actions;
    private readonly Dictionary<AbilityID, TargetInfoNode?> firstSteps = [];

    /// <summary>For each action and each of its steps what the server has chosen there; null for steps that the player makes.</summary>
    private readonly Dictionary<AbilityID, EntityListTargetInformation?[]> predictedEntityTargetMap = [];
    private readonly string selectionType = "";

    public ActionsNode(
        ISelectionNodeFactory factory, IReadOnlyDictionary<SelectableAction, TargetInformation[]> actions, ISelectionRoot root, ISelectionNode parent)
        : base(root, parent)
    {
        this.actions = [.. actions.Keys];

        // Exactly one distinct kind names the node. With none or several, the error is logged and
        // the kind stays empty, but the node is still built.
        if (this.actions.Select(static action => action.SelectionType).Distinct().ToArray() is [var only])
        {
            selectionType = only ?? "";
        }
        else
        {
            Log.Error("Got a set of ability selections with more than one kind: "
                + string.Join(", ", this.actions.Select(static action => action.SelectionType).Distinct()));
        }

        foreach (var (action, steps) in actions)
        {
            // Steps keep their positions, with null for those not predicted, so that indices
            // passed to GetPredictedEntityTargets count all steps of the action.
            predictedEntityTargetMap[action.ActionID!] = Array.ConvertAll(steps, predictedOf);
            TargetInfoNode? first = null;

            // Only the player's steps make nodes: of server, A, B, the factory gets A as the step
            // and B as what follows. With no such step, the action's entry stays null.
            if (steps.Where(static step => step.Selected).ToArray() is [var next, .. var others])
            {
                first = factory.GetSelection(next, mayCancel: true, root, this, others);
                children.Add(first);
            }

            firstSteps.TryAdd(action.ActionID!, first);
        }
    }

    public AbilityID? SelectedAbility { get; private set; }

    public IReadOnlyList<SelectableAction> AvailableAbilities => SelectedAbility is null ? actions : noActions;

    public override bool MayAdvance => SelectedAbility is not null;

    public override bool MayCancel => true;

    /// <summary>
    /// Null also when the chosen action leaves the player no step, although MayAdvance is then
    /// true.
    /// </summary>
    public override ISelectionNode? NodeToAdvanceTo => SelectedAbility is null ? null : PeekNode(SelectedAbility);

    public override LocalizableTextVariables? Prompt => Parent!.Prompt;

    protected override bool hasClearableState => SelectedAbility is not null;

    public override void Enter(bool fromCancel) => clearState();

    public void Select(AbilityID ability) => SelectedAbility = ability;

    public void Unselect() => SelectedAbility = null;

    public ISelectionNode? PeekNode(AbilityID ability) => firstSteps.GetValueOrDefault(ability);

    /// <summary>
    /// Null indices let all steps through, since null differs from false. For steps player, server,
    /// server, the index 1 yields only the targets of the first server step.
    /// </summary>
    public IEnumerable<EntityID> GetPredictedEntityTargets(AbilityID? ability, IReadOnlyCollection<int>? targetIndices = null) =>
        ability is not null && predictedEntityTargetMap.TryGetValue(ability, out var steps)
            ? steps.Index()
                .Where(step => step.Item is not null && targetIndices?.Contains(step.Index) != false)
                .SelectMany(static step => step.Item!.ValidTargets)
            : [];

    /// <summary>
    /// The first predicted step that contains the target decides; Weak if the ability is unknown or
    /// no step contains it.
    /// </summary>
    public TargetStrength StrengthOfPredicted(AbilityID ability, EntityID target) =>
        predictedEntityTargetMap.GetValueOrDefault(ability)?.FirstOrDefault(step => step?.ValidTargets.Contains(target) == true)?.StrengthOf(target)
            ?? TargetStrength.Weak;

    protected override void clearState() => SelectedAbility = null;

    protected override string GetKind() => selectionType;

    private static EntityListTargetInformation? predictedOf(TargetInformation step) =>
        step is EntityListTargetInformation { Selected: false, ValidTargets.Length: > 0 } predicted ? predicted : null;
}
