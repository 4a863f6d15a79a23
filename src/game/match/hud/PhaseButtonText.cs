using vantrel.cards;
using vantrel.match.selection;
using vantrel.match.selection.combat;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.hud;

/// <summary>Knows what the big button says and means at each question of the server, and while there is none.</summary>
/// <param name="match">The match as it is seen.</param>
/// <param name="timeline">The match as it is: what can be done follows from that.</param>
/// <param name="taunts">Who has to be blocked.</param>
internal sealed class PhaseButtonText(AnimationMatchData match, SelectionTimeline timeline, TauntSelectionStatus taunts)
{
    /// <summary>What it says while the other one has to decide.</summary>
    public const string Waiting = "actionButton.waitingForEnemy";

    /// <summary>The prompt of those who may answer with fast cards, until they press the button or have none left.</summary>
    public const string Answering = rules + "states.StackPhaseState.doState.MayPlayFastCardsOrActivatedAbilities";

    private const string rules = "com.brenholtcraft.vantrel.rules.";

    /// <summary>Whether the fight is seen at the moment, which needs no words.</summary>
    public bool CombatTextOverride { get; set; }

    private bool isPlayerOneTurn => match.ActiveSide != Player.Player2;

    private bool isInCombat => isCombat(timeline.CurrentPhase) || isCombat(match.CurrentPhase);

    /// <param name="node">Where the player is; null while nothing is asked.</param>
    /// <param name="autoBlocks">Whether those who taunt would be blocked by a press.</param>
    /// <returns>The key of what to say; null to leave the text as it is.</returns>
    public (string? Label, ButtonColor Color) Choose(ISelectionNode? node, bool autoBlocks) => node switch
    {
        IMulliganChoice => (turn(), ButtonColor.Grey),
        { Prompt: { } prompt } => answer(node, prompt.ID, autoBlocks),
        _ => wait(node),
    };

    private static bool isCombat(Phases phase) => phase is Phases.BlockPhase or Phases.FightPhase or Phases.PreFightStack or Phases.DuelPhase;

    private static bool forcedSelectionsSatisfied(IEntityListSelection? list)
    {
        for (var i = 0; i < list?.ForcedSelections.Count; i++)
        {
            if (!list.PreviousSelections.Contains(list.ForcedSelections[i]))
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Whether there is anything that would be good to choose.</summary>
    private static bool isTempting(ISelectionNode node)
    {
        if (node is IHintedEntitySelection hinted and IEntityListSelection list)
        {
            // Some choices make the list anew for each who asks.
            var available = list.AvailableSelections;

            for (var i = 0; i < available.Count; i++)
            {
                if (hinted.HintStrength(available[i]) != TargetStrength.Weak)
                {
                    return true;
                }
            }
        }

        return false;
    }

    /// <summary>Whether the player has any unit for that. They may also be asked because of their fast cards.</summary>
    private static bool canBlock(ISelectionNode node)
    {
        if (node.Root is not SelectionWithTargetsAndActionsNode offer)
        {
            return true;
        }

        foreach (var (_, actions) in offer.SelectionsMap)
        {
            if (actions.PeekNode(SelectionConstants.BlockAbility) is not null)
            {
                return true;
            }
        }

        return false;
    }

    private string turn() => match.ActiveSide is null ? "" : isPlayerOneTurn ? "match.stinger.yourturn" : "match.stinger.opponentturn";

    private (string? Label, ButtonColor Color) answer(ISelectionNode node, string prompt, bool autoBlocks)
    {
        var list = node as IEntityListSelection;
        var count = list?.PreviousSelections.Count ?? 0;
        var canPress = node.MayAdvance || node.MayCancel;
        var color = node is IActionSelection || !canPress ? ButtonColor.Grey : isTempting(node) ? ButtonColor.Yellow : ButtonColor.Green;

        // The prompt can be that of the whole attack or block, but whoever aims with one unit can only take that back.
        if (node != node.Root && node is { MayAdvance: false, MayCancel: true })
        {
            return ("actionButton.cancel", color);
        }

        switch (prompt)
        {
            case rules + "states.AttackPhase.DoState.TargetSelectionPrompt":
                return ("actionButton.attack", forcedSelectionsSatisfied(list) ? ButtonColor.Green : ButtonColor.Grey);
            case rules + "states.MainPhase.selectCards" when AttackDeclaration.HasForcedAttackers(node):
                return ("actionButton.attack", ButtonColor.Green);
            case rules + "states.MainPhase.selectCards":
                return (
                    EntityUtil.HasExtraTurn(match.Player1Entity) ? "actionButton.additionalTurn" : "actionButton.endturn",
                    forcedSelectionsSatisfied(list) ? color : ButtonColor.Grey);
            case Answering:
                return (canPress ? respond(node, list, count) : "", color);
            case rules + "states.DefendPhase.DoState.TargetSelectionPrompt" or rules + "states.BlockPhase.selectCards" when !taunts.AllTauntAttackersBlocked:
                return autoBlocks ? ("actionButton.blocktaunts", ButtonColor.TauntSelectable)
                    : (count == 0 ? "actionButton.noBlocks" : "actionButton.block", ButtonColor.TauntUnselectable);
            case rules + "states.DefendPhase.DoState.TargetSelectionPrompt" when count > 0:
                return ("actionButton.block", ButtonColor.Green);
            case rules + "states.DefendPhase.DoState.TargetSelectionPrompt" or rules + "states.BlockPhase.selectCards":
                return (canBlock(node) ? "actionButton.noBlocks" : "actionButton.continue", color);
            case rules + "actions.vantrel.DiscardToHandLimit.Prompt1" or rules + "states.FightPhase.DamageBreakdown":
                return ("", color);
            case rules + "actions.vantrel.Discard.Prompt1":
                return ("actionButton.discard", color);
            case rules + "states.AgendaPhaseState.ChoosePlay" or rules + "states.ConsumePhaseState.Prompt1":
                return node.MayAdvance ? ("actionButton.cancel", ButtonColor.Yellow) : ("", ButtonColor.Grey);
            default:
                return choose(node, color);
        }
    }

    /// <summary>The player may answer with fast cards.</summary>
    private string respond(ISelectionNode node, IEntityListSelection? list, int count)
    {
        var stackEmpty = node is SelectionWithTargetsAndActionsNode offer ? offer.StackEmpty : timeline.Entities?.Stack is not { Children.Count: > 0 };
        var isOpponentsEnd = !isPlayerOneTurn && timeline.CurrentPhase == Phases.EndPhase;
        return !stackEmpty ? "actionButton.continue"
            : isInCombat ? "actionButton.fight"
            : isOpponentsEnd ? (EntityUtil.HasExtraTurn(match.Player2Entity) ? "actionButton.continue" : "actionButton.startyourturn")
            : list is not null && count >= list.MinToSelect ? "actionButton.continue"
            : "actionButton.cancel";
    }

    /// <summary>A card or an ability asks.</summary>
    private (string? Label, ButtonColor Color) choose(ISelectionNode node, ButtonColor color)
    {
        if (node is not ICostedSelection && DebtCostUtil.FindDebtCost(node) is { } cost)
        {
            var power = timeline.Entities?.Player1.Player?.TryGetOne<PlayerMana>()?.Current ?? 0;
            return ("actionButton.skip", cost <= power ? ButtonColor.Yellow : ButtonColor.Green);
        }

        var hasBegun = SelectionUtil.HasPriorSelections(node) || (node is not ICostedSelection && node.MayCancel);
        return (node.MayAdvance ? (hasBegun ? "actionButton.continue" : "actionButton.skip")
            : node.MayCancel ? "actionButton.cancel"
            : node is ICostedSelection ? ""
            : null, color);
    }

    /// <summary>The player has nothing to decide.</summary>
    private (string? Label, ButtonColor Color) wait(ISelectionNode? node)
    {
        var label = match.Observing ? ""
            : !isNothingPending(node) ? Waiting
            : CombatTextOverride ? ""
            : isInCombat ? Waiting
            : !isPlayerOneTurn ? "match.stinger.opponentturn"
            : timeline.CurrentPhase == Phases.EndPhase ? Waiting
            : "";
        return (label, ButtonColor.Grey);
    }

    /// <summary>Whether nothing of the player's own waits on the stack.</summary>
    private bool isNothingPending(ISelectionNode? node)
    {
        if (node is SelectionWithTargetsAndActionsNode offer)
        {
            return offer.StackEmpty;
        }

        var (entities, self) = (timeline.Entities!, timeline.Player1);

        for (var i = 0; i < entities.Stack?.Children.Count; i++)
        {
            if (entities.Stack.Children[i].OwningPlayerID == self)
            {
                return false;
            }
        }

        foreach (var (_, entry) in timeline.StackEffects.Stack)
        {
            if (entities.Find(entry.Source)?.OwningPlayerID == self)
            {
                return false;
            }
        }

        return true;
    }
}
