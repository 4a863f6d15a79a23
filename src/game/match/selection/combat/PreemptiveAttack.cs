using System.Collections;
using vantrel.match.selection.input;
using vantrel.match.selection.messages;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.answers;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>
/// Lets the player attack by a single gesture. While they may do anything, the server doesn't ask who attacks; so the client asks that
/// by itself, and answers the server's question with all attackers at once.
/// </summary>
public static class PreemptiveAttack
{
    private const string prompt = "com.brenholtcraft.vantrel.rules.states.AttackPhase.DoState.TargetSelectionPrompt";

    /// <summary>These attack the enemy player. More may follow, until the player goes on.</summary>
    public static IEnumerator Begin(params EntityID[] attackers)
    {
        var selection = Selection.Get();

        if (attackers.Length == 0 || selection.CurrentOffer is not SelectionWithTargetsAndActionsNode offer)
        {
            yield break;
        }

        var asking = new FireSelectionTrigger(attackers[0]);
        yield return asking;

        if (asking.SelectionTrigger.Denied || selection.CurrentOffer != offer)
        {
            yield break;
        }

        var attack = ask(offer, (SelectionWithTargetsAndActionsRequired)selection.OfferMessage!);
        selection.EndOffer();
        selection.BeginOffer(attack);
        attackEnemy(selection, attackers[0]);

        foreach (var attacker in attackers.Skip(1))
        {
            var joining = new TrySelectEntity(attacker);
            yield return joining;

            if (joining.Status.Succeeded)
            {
                aim(selection.CurrentOffer!);
            }
        }

        // An attack without attackers could only be sent as it is, which would end it.
        if (selection.CurrentOffer is MultipleSelectionWithTargetsNode { PreviousSelections.Count: 0 } empty && empty.Current == empty)
        {
            Backtrack(selection);
        }
    }

    /// <summary>Nobody fights after all. The server asks anew what the player wants to do.</summary>
    public static void Backtrack(Selection selection)
    {
        var game = selection.OfferMessage!.GameID;
        selection.EndOffer();
        SessionProvider.Find().Write(Outgoing.BacktrackCombatSelection(game));
    }

    /// <summary>Whom else should they attack?</summary>
    public static void ChooseOnlyTarget(ISelectionRoot attack)
    {
        if (attack.Current is IEntityListSelection { AvailableSelections: [var only] } targets
            && (targets is MultipleTargetInformationNode || (targets.Parent as IActionSelection)?.SelectedAbility == SelectionConstants.AttackAbility)
            && isPlayer(only))
        {
            targets.Select(only);
            attack.Advance();
        }
    }

    private static void attackEnemy(Selection selection, EntityID attacker)
    {
        if (selection.CurrentOffer is MultipleSelectionWithTargetsNode attack && attack.Current == attack && attack.AvailableSelections.Contains(attacker))
        {
            attack.Select(attacker);
            aim(attack);
        }
    }

    private static void aim(ISelectionRoot attack)
    {
        attack.Advance();
        ChooseOnlyTarget(attack);
    }

    private static bool isPlayer(EntityID entity) => EntityUtil.IsPlayer(MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entity));

    private static MultipleSelectionWithTargetsRequired ask(SelectionWithTargetsAndActionsNode offer, SelectionWithTargetsAndActionsRequired message)
    {
        var match = MatchQueues.Find().GetSelectionTimeline!;
        var text = new LocalizableTextVariables(prompt);
        var attackers = message.TargetMap
            .Where(static row => row.SelectableAction!.ActionID == SelectionConstants.AttackAbility)
            .Select(static row => row.EntityID!)
            .ToArray();

        return new MultipleSelectionWithTargetsRequired
        {
            GameID = message.GameID,
            Counter = message.Counter,
            Prompt = text,
            ForcedTargets = [.. attackers.Where(attacker => offer.HintStrength(attacker) is TargetStrength.Forced or TargetStrength.ForcedAttacker)],
            TargetMap = attackers.ToDictionary(static attacker => attacker, _ => new MultipleTargetInformation
            {
                TargetPrompt = text,
                NumberToSelect = 1,
                AccountID = match.Player1,
                Targets = [new ExternalAttackersBlockersTargetInfo { Entity = match.Entities!.Player2.Player!.EntityID }],
            }),
        };
    }
}
