using vantrel.match.selection;
using vantrel.match.state;
using vantrel.util;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.hints;

/// <summary>Has an animator show whether the player can choose something, or one of the things in it, and how good that would be.</summary>
public class AnimateSelectableEntity : Subscriber<EntityComponent>
{
    private readonly HashSet<EntityID> available = [];

    [Authored]
    private string animParamName = "selectableEntity";

    [Authored]
    private List<HintParam> hintParams = [];

    /// <summary>Whether what lies in it, or is attached to it, counts as well.</summary>
    [Authored]
    private bool includeChildren;

    private Animator animator = null!;
    private IEntityListSelection? seenChoice;
    private EntityComponent? selectionModel;
    private ulong seenVersion;
    private TargetStrength? shown;

    /// <summary>An animator that was hidden has forgotten all.</summary>
    protected override void onEnable() => (seenChoice, seenVersion, shown) = (null, 0, null);

    protected override void start() => animator = this.GetComponentOrThrow<Animator>();

    /// <summary>Questions are about the match as it is, not as it is being shown.</summary>
    protected override void modelChanged() => (selectionModel, seenVersion) = (null, 0);

    protected override void update()
    {
        if (Model is null || !Finder.TryFind(out Selection? selection))
        {
            return;
        }

        selectionModel ??= MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(Model.EntityID);
        var (choice, version) = (selection.CurrentChoice as IEntityListSelection, selectionModel?.Version ?? 0);

        if (choice != seenChoice || version != seenVersion)
        {
            (seenChoice, seenVersion) = (choice, version);
            show(choice is not null && selectionModel is not null && isValidSelection(choice) ? findStrength(choice, selectionModel) : null);
        }
    }

    protected virtual bool isValidSelection(IEntityListSelection choice) => true;

    protected virtual bool isValidEntity(EntityID entity, IEntityListSelection choice) => true;

    /// <returns>Null if none of it can be chosen.</returns>
    private TargetStrength? findStrength(IEntityListSelection choice, EntityComponent entity)
    {
        available.Clear();
        available.UnionWith(choice.AvailableSelections);
        var best = strengthOf(entity, choice);

        for (var i = 0; includeChildren && i < entity.Children.Count; i++)
        {
            if (strengthOf(entity.Children[i], choice) is { } other && (best is null || VantrelExtensions.Compare(other, best.Value) > 0))
            {
                best = other;
            }
        }

        return best;
    }

    private TargetStrength? strengthOf(EntityComponent entity, IEntityListSelection choice) =>
        available.Contains(entity.EntityID) && isValidEntity(entity.EntityID, choice) ? SelectionUtil.HintStrength(entity.EntityID, choice, available) : null;

    private void show(TargetStrength? strength)
    {
        if (strength == shown)
        {
            return;
        }

        shown = strength;
        animator.SetBool(animParamName, strength is not null);

        foreach (var hint in hintParams)
        {
            animator.SetBool(hint.ParamName, hint.HintStrength == strength);
        }
    }

    /// <summary>What an animator calls one strength.</summary>
    public sealed class HintParam
    {
        [Authored]
        public TargetStrength HintStrength { get; set; }

        [Authored]
        public string ParamName { get; set; } = "";
    }
}
