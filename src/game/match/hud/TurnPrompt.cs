/*
 * Chooses the words by going from the narrowest case to the widest: blocking, dealing out damage,
 * a choice already begun, and last the open offer of a main or block phase. For that offer it
 * sorts what can be chosen into hand cards and everything else, and the mix decides the text. Null
 * leaves the server's prompt in place.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.hud;

/// <summary>Says what there really is to do in a turn or against an attack. The server always asks for all that there could be.</summary>
internal static class TurnPrompt
{
    private const string states = "com.brenholtcraft.vantrel.rules.states.";

    /// <returns>Null where the server's words say enough.</returns>
    public static string? Of(ISelectionNode node, VantrelEntities match)
    {
        if (node != node.Root && node.Prompt?.ID == states + "DefendPhase.DoState.TargetSelectionPrompt")
        {
            return L.LT("board.turn.blocked");
        }

        // With nothing left to deal out, or no such attribute, this case is passed over and the
        // checks below decide.
        if (node.Prompt?.ID == states + "FightPhase.DamageBreakdown"
            && match.Player1.Player?.GetAttribute(VantrelAttributes.CurrentAttackerAmount).Value is > 0 and var left)
        {
            return L.LT("board.fight.left", left);
        }

        if (node.Root is not SelectionWithTargetsAndActionsNode offer
            || node.Prompt?.ID is not (states + "MainPhase.selectCards" or states + "BlockPhase.selectCards"))
        {
            return null;
        }

        // Below the root the player has already begun with something, so only its origin counts: a
        // hand card gets words, anything else null.
        if (node != offer)
        {
            return SelectionUtil.GetRootSelection(node) is { } begun && isInHand(begun, match) ? L.LT("board.turn.put") : null;
        }

        // Whoever guides the player may want something else first.
        var isGuided = CurrentMatch.Instance is var running && running.Exists() && running.Settings.ShowTutorialHangers;
        var (cards, units) = (false, false);

        // A power card ends the search at once, even with a weak hint or after other finds. Other
        // weak entities count for neither group, so an offer of only weak ones ends as
        // "board.turn.done" in the main phase.
        foreach (var entity in offer.AvailableSelections)
        {
            if (!isGuided && match.Find(entity)?.Composition?.TryGetOne<CardTypeData>()?.CardType == CardTypes.Power)
            {
                return L.LT("board.turn.power");
            }

            if (offer.HintStrength(entity) != TargetStrength.Weak)
            {
                var isCard = isInHand(entity, match);
                (cards, units) = (cards || isCard, units || !isCard);
            }
        }

        if (cards && units)
        {
            return null;
        }

        // At most one of the two flags is set here. Forced attackers are asked about only without
        // a playable hand card, and come before the plain attack text.
        return node.Prompt.ID == states + "BlockPhase.selectCards"
            ? L.LT(states + (units ? "DefendPhase.DoState.TargetSelectionPrompt" : "StackPhaseState.doState.MayPlayFastCardsOrActivatedAbilities"))
            : L.LT(cards ? "board.turn.card"
                : AttackDeclaration.HasForcedAttackers(offer) ? states + "AttackPhase.DoState.TargetSelectionPrompt"
                : units ? "board.turn.attack"
                : "board.turn.done");
    }

    private static bool isInHand(EntityID entity, VantrelEntities match) => match.Find(entity)?.Parent == match.Player1.Hand;
}
