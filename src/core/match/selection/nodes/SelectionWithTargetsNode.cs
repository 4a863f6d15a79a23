using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vrk.core.match.selection.nodes;

/// <summary>The player chooses an entity, and then what it is aimed at.</summary>
public sealed class SelectionWithTargetsNode : RootSelection, IEntityListSelection, IHintedEntitySelection, IIgnoreFirst
{
    private readonly SelectionWithTargetsRequired message;
    private readonly OrderedDictionary<EntityID, TargetInfoNode?> selectionMap = [];
    private readonly EntityID[] all;
    private IReadOnlyList<EntityID> previous = none;

    public SelectionWithTargetsNode(SelectionWithTargetsRequired message, ISelectionNodeFactory factory)
        : base(message, factory)
    {
        this.message = message;

        foreach (var (entity, steps) in message.TargetMap)
        {
            TargetInfoNode? first = null;

            if (steps.Where(static step => step.Selected).ToArray() is [var next, .. var others])
            {
                first = factory.GetSelection(next, mayCancel: !(message.Forced && message.IgnoreFirst), this, this, others);
                children.Add(first);
            }

            selectionMap.Add(entity, first);
        }

        all = [.. selectionMap.Keys];
    }

    /// <summary>Whose ability asks for it.</summary>
    public EntityID? SourceID => message.SourceID;

    public bool IgnoreFirst => message.IgnoreFirst;

    public IReadOnlyDictionary<string, object?> GetSelectionParams => message.Params;

    public override bool MayAdvance => !message.Forced || previous.Count > 0;

    public override bool MayCancel => !message.Forced || previous.Count > 0;

    public override ISelectionNode? NodeToAdvanceTo => previous.Count > 0 ? selectionMap[previous[0]] : null;

    public IReadOnlyList<EntityID> AvailableSelections => previous.Count > 0 ? none : all;

    public IReadOnlyList<EntityID> PreviousSelections => previous;

    public IReadOnlyList<EntityID> ForcedSelections => none;

    public int MaxToSelect => 1;

    public int MinToSelect => message.Forced ? 1 : 0;

    protected override bool hasClearableState => previous.Count > 0;

    public void Select(EntityID entity) =>
        previous = selectionMap.ContainsKey(entity)
            ? [entity]
            : throw new InvalidOperationException("Attempted to select an entity that does not exist.");

    public void Unselect(EntityID entity)
    {
        if (!previous.Contains(entity))
        {
            throw new InvalidOperationException("Attempt to unselect an entity that was not previously selected.");
        }

        previous = none;
    }

    public ISelectionNode? PeekNode(EntityID entity) => selectionMap[entity];

    public TargetStrength HintStrength(EntityID entity) => message.TargetPreferences.StrengthOf(entity);

    protected override void enter(bool fromCancel)
    {
        if (!message.IgnoreFirst)
        {
            return;
        }

        if (fromCancel && MayCancel)
        {
            // There is nothing to see here, so whoever comes back declines.
            Cancel();
        }
        else if (all is [var only])
        {
            Select(only);
            Advance();
        }
        else
        {
            throw new InvalidOperationException("Ignore first is only valid if there was only one selection available!");
        }
    }

    protected override void clearState() => previous = none;

    protected override string GetKind() => message.TargetType ?? "";

    protected override object getResponseMessage(bool cancelled) =>
        Outgoing.SelectionWithTargets(message, previous.Count > 0 ? previous[0] : null, getResponses());
}
