/*
 * Carries out a confirm or cancel on the current offer. It first lets a running select-all of
 * attackers finish, then asks the guidance triggers for leave, and only then changes the
 * selection. Because both waits can span frames, the offer taken at the start is compared with the
 * current one before anything is done.
 */
using System.Collections;
using vantrel.cards;
using vantrel.match.guidance;
using vantrel.match.guidance.triggers;
using vantrel.match.selection.combat;
using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection;

/// <summary>What the big button and its key do: go on with what is chosen, or take it back.</summary>
public sealed class ContinueAction(ContinueAction.Kind action) : Command
{
    public enum Kind
    {
        NONE = 0,
        Cancel = 1,
        Confirm = 2,
    }

    protected override IEnumerator execute()
    {
        var selection = Selection.Get();

        if (selection.CurrentOffer is not { } offer)
        {
            yield break;
        }

        while (Finder.TryFind(out ToggleSelectAllAttackers? all) && all.IsAttacking)
        {
            yield return null;
        }

        ClientTrigger click = action == Kind.Cancel ? new CancelClickTrigger() : new ConfirmClickTrigger();

        // Confirming with nothing selected at the root of the player's own main phase also counts
        // as passing, so two triggers are asked in turn, the click first. Forced attackers rule
        // the pass out.
        foreach (var trigger in action == Kind.Confirm && endsTurn(offer) ? (ClientTrigger[])[click, new PassClickTrigger()] : [click])
        {
            yield return ClientEventResponder.Ask(trigger);

            if (trigger.Denied || selection.CurrentOffer != offer)
            {
                yield break;
            }
        }

        // Forced attackers come before a plain advance, even if the offer could advance. A cancel
        // first tries to decline, and only goes back to the start if that did nothing.
        switch (action)
        {
            // Others may want to join them, and can't attack later.
            case Kind.Confirm when AttackDeclaration.ForcedAttackers(offer.Current) is { Length: > 0 } forced:
                yield return new PreemptiveAttack(forced);
                break;
            case Kind.Confirm when offer.Current.MayAdvance: offer.Advance(); break;
            case Kind.Cancel when !PlaymatSelections.TryDecline(): PlaymatSelections.CancelToStart(); break;
        }
    }

    /// <summary>Whether going on means that the player does nothing more in their turn.</summary>
    private static bool endsTurn(ISelectionRoot offer) =>
        offer.Current == offer && offer is SelectionWithTargetsAndActionsNode { PreviousSelections.Count: 0 }
        && AnimationMatchData.Find() is { CurrentPhase: Phases.MainPhase, ActiveSide: Player.Player1 }
        && !AttackDeclaration.HasForcedAttackers(offer);
}
