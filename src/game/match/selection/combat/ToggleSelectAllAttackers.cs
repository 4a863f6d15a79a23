using System.Collections;
using vantrel.match.selection.input;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>All attack, or nobody does any more.</summary>
public sealed class ToggleSelectAllAttackers : Component
{
    /// <summary>Whether that still takes its time.</summary>
    public bool IsAttacking { get; private set; }

    public void Toggle()
    {
        if (!IsAttacking && Finder.FindOrThrow<PlaymatInput>().IsIdle)
        {
            StartTask(toggle());
        }
    }

    private IEnumerator toggle()
    {
        IsAttacking = true;

        try
        {
            var selection = Selection.Get();

            if (selection.CurrentOffer is MultipleSelectionWithTargetsNode fighters && fighters.Current == fighters)
            {
                foreach (var fighter in fighters.PreviousSelections.ToArray())
                {
                    yield return new TryUnselectEntity(fighter);
                }
            }
            else if (selection.CurrentOffer is SelectionWithTargetsAndActionsNode offer && offer.Current == offer)
            {
                yield return PreemptiveAttack.Begin([.. offer.AvailableSelections.Where(unit => canAttack(offer, unit))]);
            }
        }
        finally
        {
            IsAttacking = false;
        }
    }

    private static bool canAttack(SelectionWithTargetsAndActionsNode offer, EntityID unit) =>
        ((IActionSelection)offer.PeekNode(unit)!).AvailableAbilities.Any(static action => action.ActionID == SelectionConstants.AttackAbility);
}
