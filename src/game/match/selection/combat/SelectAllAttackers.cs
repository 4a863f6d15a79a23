/*
 * Gathers the available units whose node offers the attack ability and has them attack through a
 * single PreemptiveAttack.
 */
using System.Collections;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.combat;

/// <summary>All who can attack do.</summary>
public sealed class SelectAllAttackers : Command
{
    protected override IEnumerator execute()
    {
        if (Selection.Get().CurrentChoice is IEntityListSelection choice)
        {
            // Without such a unit the array is empty, and PreemptiveAttack ends before it touches
            // the offer.
            yield return new PreemptiveAttack([.. choice.AvailableSelections.Where(unit =>
                choice.PeekNode(unit) is IActionSelection actions
                    && actions.AvailableAbilities.Any(static action => action.ActionID == SelectionConstants.AttackAbility))]);
        }
    }
}
