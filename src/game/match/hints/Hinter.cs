using vantrel.cards;
using vantrel.match.board;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.selection.drag;
using vantrel.match.selection.input;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.pooling;
using vrk.core.rendering;

namespace vantrel.match.hints;

/// <summary>Lets shine what the player can choose, and who fights. Animators that show it in their own way are told too.</summary>
public sealed class Hinter : RenderRequester
{
    private readonly List<AnimateHintState> registeredHints = [];
    private readonly HashSet<EntityID> available = [];

    /// <summary>What the player has chosen to do something with, and can take back.</summary>
    private readonly HashSet<EntityID> taken = [];

    /// <summary>Their targets.</summary>
    private readonly HashSet<EntityID> targeted = [];
    private readonly PredictiveTargets predicted = new();
    private readonly ForcedSelectionCallout callout = new();

    [Authored]
    private HintGlow cardGlow = null!;

    [Authored]
    private HintGlow unitGlow = null!;

    [Authored]
    private HintGlow playerGlow = null!;

    /// <summary>For all that the player can do something with.</summary>
    [Authored]
    private Color chooseColor = Color.Parse("#FFC24D");

    /// <summary>For useful targets of what they have chosen.</summary>
    [Authored]
    private Color targetColor = Color.Parse("#BFE3FF");

    /// <summary>For what they aim at, and what will be hit in any case.</summary>
    [Authored]
    private Color aimColor = Color.Parse("#7BEB94");

    [Authored]
    private Color attackColor = Color.Parse("#FF6A3D");

    [Authored]
    private Color blockColor = Color.Parse("#8FC7FF");

    /// <summary>For whom or what an attacker will hit, and for a target that the player can hardly want.</summary>
    [Authored]
    private Color threatColor = Color.Parse("#FF3B30");

    /// <summary>For those who taunt while they call.</summary>
    [Authored]
    private Color callColor = Color.Parse("#FFF1D6");

    /// <summary>Whether a spell that waits can be chosen, which others may stand for.</summary>
    private bool isStackAvailable;
    private HintGlows glows = null!;
    private TauntSelectionStatus taunts = null!;
    private HandleClientAvailableSelectionsOverrideFilters? filters;
    private Selection selection = null!;
    private AnimationMatchData match = null!;
    private ClickAndDrag drag = null!;
    private PlaymatInput input = null!;
    private InputManager pointers = null!;

    /// <summary>At what the player aims; null if it can't be chosen.</summary>
    private EntityComponent? aim;

    public override int Layer => (int)MatchCardLayer.Hint;

    /// <summary>Whether the player chooses a target for what they have begun to use.</summary>
    private bool isAiming => selection.CurrentChoice is IEntityListSelection { Parent: not null };

    /// <summary>Whether the player can aim at it now.</summary>
    public bool IsTarget(EntityComponent entity) => isAiming && find(entity) is not null;

    public void RegisterHinter(AnimateHintState hint) => registeredHints.Add(hint);

    public void UnregisterHinter(AnimateHintState hint) => registeredHints.Remove(hint);

    /// <summary>The board may go before anything on it has begun.</summary>
    protected override void awake() => glows = new HintGlows(Transform, cardGlow, unitGlow, playerGlow);

    protected override void start()
    {
        (selection, match) = (Selection.Get(), AnimationMatchData.Find());
        (taunts, drag, input) = (Finder.FindOrThrow<TauntSelectionStatus>(), Finder.FindOrThrow<ClickAndDrag>(), Finder.FindOrThrow<PlaymatInput>());
        taunts.OnCallOut += callout.Begin;
        pointers = InputManager.Find();
        Finder.TryFind(out filters);
    }

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        var choice = input.IsAllowed ? selection.CurrentChoice as IEntityListSelection : null;
        available.Clear();

        // Some choices list them anew each time that they are asked.
        if (choice?.AvailableSelections is { } selectable)
        {
            for (var i = 0; i < selectable.Count; i++)
            {
                if (!filters.Exists() || filters.Filter(selectable[i]))
                {
                    available.Add(selectable[i]);
                }
            }
        }

        isStackAvailable = isAnyAvailable(match.Entities?.Stack);
        gatherChosen();
        predicted.Follow(selection.CurrentChoice);

        // Whoever divides damage holds nothing with which they would aim.
        aim = drag.MousedOverTarget
            ?? (isAiming && drag.DraggedCard is null && PointedEntity.Find(pointers) is { } pointed && find(pointed) is not null ? pointed : null);

        foreach (var (card, configuration) in cards)
        {
            if (configuration is VantrelMatchConfiguration { Show: true, Hintable: true } visible
                && card.TryGetOne<EntityComponent>(out var entity)
                && colorFor(entity, choice) is { } color)
            {
                var call = callout.StrengthOf(entity);
                glows.Show(entity, visible, Color.Lerp(color, callColor, call), 1 + (0.2f * call));
            }
        }

        glows.RemoveOld();
        tellAnimators(choice);
    }

    protected override void OnDisabled() => glows.Clear();

    protected override void onDestroy()
    {
        if (taunts.Exists())
        {
            taunts.OnCallOut -= callout.Begin;
        }
    }

    private Color? colorFor(EntityComponent entity, IEntityListSelection? choice)
    {
        var aimed = entity == aim ? find(entity) : null;

        if (predicted.IsUnwanted(entity.EntityID) || (aimed is not null && SelectionUtil.IsUnwanted(aimed, choice)))
        {
            return threatColor;
        }

        if ((entity == aim && (aimed is null || !SelectionUtil.IsPointless(aimed, choice)))
            || targeted.Contains(entity.EntityID) || predicted.Contains(entity.EntityID))
        {
            return aimColor;
        }

        var meant = find(entity);

        // While the player aims, who can be a target matters more than who fights.
        if ((meant is null || !isAiming) && colorOfFight(entity) is { } fight)
        {
            return fight;
        }

        if (meant is null)
        {
            return taken.Contains(entity.EntityID) ? chooseColor : null;
        }

        var color = isAiming ? targetColor : chooseColor;
        return SelectionUtil.IsUseful(SelectionUtil.HintStrength(meant, choice, available)) ? color : color with { A = 0.35f };
    }

    private Color? colorOfFight(EntityComponent entity) =>
        match.AttackEffects.IsAttacking(entity.EntityID) ? attackColor
        : match.AttackEffects.IsDefending(entity.EntityID) ? blockColor
        : match.AttackEffects.IsThreatened(entity.EntityID) && !match.IsAttackOpen(entity) ? threatColor
        : null;

    private void gatherChosen()
    {
        taken.Clear();
        targeted.Clear();

        for (var node = selection.CurrentChoice; node is not null; node = node.Parent)
        {
            if (SelectionUtil.ChosenByPlayer(node) is { PreviousSelections: var chosen })
            {
                for (var i = 0; i < chosen.Count; i++)
                {
                    (node.Parent is null ? taken : targeted).Add(chosen[i]);
                }
            }
        }
    }

    /// <summary>What can be chosen of an entity: itself, what it carries, or a spell for which it stands.</summary>
    private EntityID? find(EntityComponent entity)
    {
        if (available.Contains(entity.EntityID))
        {
            return entity.EntityID;
        }

        for (var i = 0; i < entity.Children.Count; i++)
        {
            if (available.Contains(entity.Children[i].EntityID))
            {
                return entity.Children[i].EntityID;
            }
        }

        return isStackAvailable ? findOnStack(entity) : null;
    }

    private bool isAnyAvailable(EntityComponent? pile)
    {
        for (var i = 0; i < pile?.Children.Count; i++)
        {
            if (available.Contains(pile.Children[i].EntityID))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whoever a spell is about stands for it, as long as it waits.</summary>
    private EntityID? findOnStack(EntityComponent entity)
    {
        using var meant = PooledList<EntityID>.Get();
        SelectableEntities.GetSelectableEntities(meant, MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity.EntityID), selection.CurrentChoice);

        foreach (var one in meant)
        {
            if (available.Contains(one))
            {
                return one;
            }
        }

        return null;
    }

    private void tellAnimators(IEntityListSelection? choice)
    {
        foreach (var hint in registeredHints)
        {
            using var entities = PooledList<EntityComponent>.Get();
            hint.GetEntities(entities);
            (hint.HintType, hint.HintStrength) = (MatchHint.NONE, TargetStrength.Strong);

            foreach (var entity in entities)
            {
                if (taken.Contains(entity.EntityID) || targeted.Contains(entity.EntityID))
                {
                    hint.HintType = MatchHint.Unselect;
                    break;
                }

                if (available.Contains(entity.EntityID))
                {
                    (hint.HintType, hint.HintStrength) = (MatchHint.Select, SelectionUtil.HintStrength(entity.EntityID, choice, available));
                    break;
                }
            }
        }
    }
}
