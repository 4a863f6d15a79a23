using vantrel.match.selection.input;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>All attack, or nobody does any more.</summary>
public sealed class ToggleSelectAllAttackers : Component
{
    public void Toggle()
    {
        var selection = Selection.Get();

        if (!Finder.FindOrThrow<PlaymatInput>().IsIdle)
        {
            return;
        }

        if (selection.CurrentOffer is MultipleSelectionWithTargetsNode fighters && fighters.Current == fighters)
        {
            foreach (var fighter in fighters.PreviousSelections.ToArray())
            {
                fighters.Unselect(fighter);
            }
        }
        else if (selection.CurrentOffer is SelectionWithTargetsAndActionsNode offer && offer.Current == offer)
        {
            PreemptiveAttack.Begin([.. offer.AvailableSelections.Where(unit => canAttack(offer, unit))]);
        }
    }

    private static bool canAttack(SelectionWithTargetsAndActionsNode offer, EntityID unit) =>
        ((IActionSelection)offer.PeekNode(unit)!).AvailableAbilities.Any(static action => action.ActionID == SelectionConstants.AttackAbility);
}
