/*
 * Advances an offer on the player's behalf when it holds nothing to choose, or, with the smart
 * preference on, nothing but weak choices. The selection calls passIfUseless from OnStarted until
 * OnDestroyed, and isAllWeak judges offers that aren't empty.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vantrel.preferences;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>Passes for the player where there is nothing worth doing. Their own turn they end themselves.</summary>
public sealed class AutoPassResponder : Component
{
    private Selection selection = null!;

    protected override void OnStarted()
    {
        selection = Selection.Get();
        selection.RegisterResponder<ISelectionRoot>(passIfUseless);
    }

    protected override void OnDestroyed()
    {
        if (selection.Exists())
        {
            selection.UnregisterResponder<ISelectionRoot>(passIfUseless);
        }
    }

    private static void passIfUseless(ISelectionRoot root)
    {
        // While Current is another node than the root, the player is in the midst of a choice, so
        // nothing is passed.
        if (root.Current != root || !root.MayAdvance || root is not IEntityListSelection choice || MatchQueues.Find().GetSelectionTimeline is not { } match)
        {
            return;
        }

        // The board may still show another phase.
        var isOwnTurn = match.CurrentPhase == Phases.MainPhase && match.ActivePlayer == match.Player1;
        var isEmpty = choice.AvailableSelections.Count == 0 && choice.PreviousSelections.Count == 0;
        // An empty offer in the player's own main phase passes only with something on the stack:
        // stack empty, they stay; stack filled, it advances. Outside that phase an empty offer
        // passes at once.
        var mayPass = isEmpty ? !isOwnTurn || root is SelectionWithTargetsAndActionsNode { StackEmpty: false } : !isOwnTurn && isAllWeak(match, choice);

        if (mayPass)
        {
            root.Advance();
        }
    }

    private static bool isAllWeak(SelectionTimeline match, IEntityListSelection choice)
    {
        // With no units available but some already chosen, this gives false, so a started choice
        // isn't sent off.
        if (!Prefs.Instance.SmartAutoPass.Get()
            || match.Entities?.Player1.Player?.GetAttribute(VantrelAttributes.DisableSmartAutoPass).Value == true
            || choice is not IHintedEntitySelection hinted
            || choice.AvailableSelections.Count == 0)
        {
            return false;
        }

        foreach (var entity in choice.AvailableSelections)
        {
            if (hinted.HintStrength(entity) != TargetStrength.Weak)
            {
                return false;
            }
        }

        return true;
    }
}
