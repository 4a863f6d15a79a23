using System.Collections;
using vantrel.match.guidance.reports;
using vantrel.match.selection.input;
using vrk.core.input.modules;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;
using vrk.engine.ui;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.selection.combat;

/// <summary>
/// Has units attack the enemy player by a single gesture. While the player may do anything, the server doesn't ask who attacks; so the
/// client asks that by itself, and answers the server's question with all attackers at once. More may join in, until the player goes on.
/// </summary>
public sealed class PreemptiveAttack(params EntityID[] attackers) : Command
{
    protected override IEnumerator execute()
    {
        var selection = Selection.Get();

        if (attackers.Length == 0 || selection.CurrentOffer is not SelectionWithTargetsAndActionsNode offer)
        {
            yield break;
        }

        var asking = new FireSelectionTrigger(attackers[0]);
        yield return asking;

        if (selection.CurrentOffer != offer)
        {
            yield break;
        }

        if (asking.SelectionTrigger.Denied)
        {
            // The player may have chosen this among other things that the unit can do, and is free to use it again.
            SelectionUtil.CancelToStart(offer);
            yield break;
        }

        var question = FauxAttackSelection.Message(offer, (SelectionWithTargetsAndActionsRequired)selection.OfferMessage!);
        selection.EndOffer();
        selection.BeginOffer(question);

        if (selection.CurrentOffer is not MultipleSelectionWithTargetsNode attack)
        {
            yield break;
        }

        if (attack.AvailableSelections.Contains(attackers[0]))
        {
            attack.Select(attackers[0]);
            EventSystem.Current.NoteChoice();
            GuidanceReports.Tell(PlaymatActionCodes.SelectUnit, attackers[0]);
            aim(attack);
        }

        foreach (var attacker in attackers.Skip(1))
        {
            var joining = new TrySelectEntity(attacker);
            yield return joining;

            if (joining.Status.Succeeded)
            {
                aim(attack);
            }
        }

        // An attack without attackers could only be sent as it is, which would end it.
        if (attack is { IsOpen: true, PreviousSelections.Count: 0 } && attack.Current == attack)
        {
            CombatSelectionResponder.Backtrack(selection);
        }
    }

    private static void aim(MultipleSelectionWithTargetsNode attack)
    {
        attack.Advance();
        AttackDeclaration.AutoSelectAttackTargetAndAdvance(attack);
    }
}
