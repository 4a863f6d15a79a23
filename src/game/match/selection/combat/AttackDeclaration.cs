using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>Makes those steps of an attack in which there is nothing to decide.</summary>
public static class AttackDeclaration
{
    /// <summary>Whether somebody has to attack before the player's turn can end.</summary>
    /// <param name="node">Where the player is. In the midst of something else there is nobody.</param>
    public static bool HasForcedAttackers(ISelectionNode node)
    {
        var offer = node as SelectionWithTargetsAndActionsNode;

        for (var i = 0; i < offer?.TargetMap.Count; i++)
        {
            if (forcedAttacker(offer, i) is not null)
            {
                return true;
            }
        }

        return false;
    }

    /// <inheritdoc cref="HasForcedAttackers"/>
    /// <returns>They.</returns>
    public static EntityID[] ForcedAttackers(ISelectionNode node) => node is SelectionWithTargetsAndActionsNode offer
        ? [.. Enumerable.Range(0, offer.TargetMap.Count).Select(i => forcedAttacker(offer, i)).OfType<EntityID>()]
        : [];

    /// <summary>Aims at the enemy player if nobody else can be attacked.</summary>
    public static void AutoSelectAttackTargetAndAdvance(ISelectionRoot attack)
    {
        if (attack.Current is IEntityListSelection { AvailableSelections: [var only] } targets
            && (targets is MultipleTargetInformationNode || (targets.Parent as IActionSelection)?.SelectedAbility == SelectionConstants.AttackAbility)
            && EntityUtil.IsPlayer(MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(only)))
        {
            targets.Select(only);
            attack.Advance();
        }
    }

    private static EntityID? forcedAttacker(SelectionWithTargetsAndActionsNode offer, int index) =>
        offer.TargetMap[index] is { EntityID: { } unit, SelectableAction: { } action } && action.ActionID == SelectionConstants.AttackAbility
        && offer.HintStrength(unit) is TargetStrength.Forced or TargetStrength.ForcedAttacker
            ? unit
            : null;
}
