using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>Makes those steps of an attack in which there is nothing to decide.</summary>
public static class AttackDeclaration
{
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
}
