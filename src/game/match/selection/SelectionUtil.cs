using vantrel.input;
using vrk.core.input.presses;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection;

/// <summary>Answers what all who deal with the player's choices ask about them.</summary>
public static class SelectionUtil
{
    private static readonly Predicate<SubscriptionProvider> takesClicks = static provider => !provider.GetComponent<IgnoreClicks>().Exists();

    /// <summary>Whether the player has chosen an entity in this step or in one before it. What was chosen for them doesn't count.</summary>
    public static bool HasPriorSelections(ISelectionNode? node)
    {
        for (; node is not null; node = node.Parent)
        {
            if (ChosenByPlayer(node) is { PreviousSelections.Count: > 0 })
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>What the player has chosen first; null if that is open yet.</summary>
    /// <param name="node">Where the player is.</param>
    /// <param name="overrideServerGetFirst">Whether what was chosen for the player counts too.</param>
    public static EntityID? GetRootSelection(ISelectionNode? node, bool overrideServerGetFirst = false)
    {
        EntityID? first = null;

        for (; node is not null; node = node.Parent)
        {
            if (overrideServerGetFirst ? node is IEntityListSelection : ChosenByPlayer(node) is not null)
            {
                first = ((IEntityListSelection)node).PreviousSelections is [var picked, ..] ? picked : null;
            }
        }

        return first;
    }

    /// <summary>The step, if what is chosen there was the player's own choice among entities.</summary>
    public static IEntityListSelection? ChosenByPlayer(ISelectionNode node) =>
        node is SelectionWithTargetsNode { IgnoreFirst: true } ? null : node as IEntityListSelection;

    /// <summary>Adds all that the player has chosen, in this order.</summary>
    public static void GetAllPriorSelections(ISelectionNode? node, List<EntityID> found)
    {
        if (node is null)
        {
            return;
        }

        GetAllPriorSelections(node.Parent, found);
        found.AddRange(ChosenByPlayer(node)?.PreviousSelections ?? []);
    }

    /// <summary>Those that are no part of a fight.</summary>
    public static IEnumerable<SelectableAction> ActivatedAbilities(this IActionSelection actions) =>
        actions.AvailableAbilities.Where(static action => !SelectionConstants.Fights.Contains(action.ActionID!));

    /// <summary>Those of them that need a target.</summary>
    public static IEnumerable<SelectableAction> TargetingActivatedAbilities(this IActionSelection actions) =>
        actions.ActivatedAbilities().Where(action => actions.PeekNode(action.ActionID!) is IEntityListSelection);

    public static bool ContainsOnlyUnitAttacks(this IActionSelection actions) =>
        actions.AvailableAbilities.All(static action => action.ActionID == SelectionConstants.AttackAbility);

    /// <summary>Whether the player has to say which of these they mean. One that does them harm isn't taken for granted.</summary>
    public static bool RequiresAbilitySelection(IEnumerable<SelectableAction> actions) =>
        actions.Take(2).ToArray() is [_, _] or [{ TargetPreference: TargetPreference.Negative }];

    /// <summary>How good it is to choose an entity.</summary>
    public static TargetStrength HintStrength(EntityID entity, ISelectionNode? choice, IReadOnlySet<EntityID> available) =>
        choice is IHintedEntitySelection hinted && available.Contains(entity) ? hinted.HintStrength(entity)
        : choice is IEntityListSelection list && list.ForcedSelections.Contains(entity) ? TargetStrength.Forced
        : TargetStrength.Strong;

    /// <summary>Whether it does the player any good.</summary>
    public static bool IsUseful(TargetStrength strength) => strength is not (TargetStrength.Weak or TargetStrength.Negative or TargetStrength.Depleted);

    /// <summary>Whether the player would harm their own by it, or help the enemy.</summary>
    public static bool IsUnwanted(EntityID target, ISelectionNode? choice) =>
        choice is IHintedEntitySelection hinted && hinted.HintStrength(target) == TargetStrength.Negative;

    /// <summary>Whether nothing would come of it, as of stunning a unit that cannot be stunned.</summary>
    public static bool IsPointless(EntityID target, ISelectionNode? choice) =>
        choice is IHintedEntitySelection hinted && hinted.HintStrength(target) == TargetStrength.Weak;

    /// <summary>What in the match lies under a pointer.</summary>
    public static EntityComponent? GetEntityFromHit(InputHit? hit) => hit.GetDataFromHit<EntityComponent>(takesClicks);

    /// <summary>Takes back all steps up to the first that the player sees, and what they have chosen there. That never declines the choice.</summary>
    public static void CancelToStart(ISelectionRoot root)
    {
        while (root.IsOpen && root.Current != root.Start && root.Current.MayCancel)
        {
            root.Cancel();
        }

        if (root.Current == root.Start && root.Current != root)
        {
            root.Current.Cancelled();
        }
    }
}
