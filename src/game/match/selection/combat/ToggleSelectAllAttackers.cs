using System.Collections;
using vantrel.cards;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;
using static vantrel.analytics.OnboardingAnalyticsManager;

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
        SendGameMessage(PlaymatActionCodes.HotkeySelectAll);

        try
        {
            var selection = Selection.Get();

            if (selection.CurrentOffer is MultipleSelectionWithTargetsNode fighters && fighters.Current == fighters)
            {
                if (fighters.PreviousSelections.Count == 0 && MatchQueues.Find().GetSelectionTimeline?.CurrentPhase == Phases.RepeatAttack)
                {
                    yield return selectAllBerserkers(fighters);
                }
                else
                {
                    foreach (var fighter in fighters.PreviousSelections.ToArray())
                    {
                        yield return new TryUnselectEntity(fighter);
                    }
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

    /// <summary>Those who may attack once more all do.</summary>
    private static IEnumerator selectAllBerserkers(MultipleSelectionWithTargetsNode offer)
    {
        foreach (var berserker in offer.AvailableSelections.ToArray())
        {
            var joining = new TrySelectEntity(berserker);
            yield return joining;

            if (joining.Status.Succeeded && offer.IsOpen)
            {
                offer.Advance();
                PreemptiveAttack.ChooseOnlyTarget(offer);
            }
        }
    }

    private static bool canAttack(SelectionWithTargetsAndActionsNode offer, EntityID unit) =>
        ((IActionSelection)offer.PeekNode(unit)!).AvailableAbilities.Any(static action => action.ActionID == SelectionConstants.AttackAbility);
}
