using System.Collections;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>Blocks for the player all those whom they have to block. Blockers that are free come first, then such as block somebody else.</summary>
public sealed class AutoBlockTauntAttackers : Command
{
    /// <summary>How long the server may take to ask for more blockers after the first one, in seconds.</summary>
    private const double patience = 2;

    protected override IEnumerator execute()
    {
        var (selection, taunts, match) = (Selection.Get(), Finder.FindOrThrow<TauntSelectionStatus>(), AnimationMatchData.Find());

        if (selection.CurrentOffer is SelectionWithTargetsAndActionsNode first)
        {
            if (!blockFirst(first, taunts))
            {
                yield break;
            }

            // The rest is another question.
            for (var waited = 0.0; waited < patience && selection.CurrentOffer is null; waited += Time.UnscaledDelta)
            {
                yield return null;
            }

            // What the player has said already is chosen for them.
            yield return null;
        }

        if (selection.CurrentOffer is MultipleSelectionWithTargetsNode blocks && blocks.Current == blocks)
        {
            foreach (var attacker in taunts.CurrentlyUnblockedFlyingTauntAttackers.Concat(taunts.CurrentlyUnblockedGroundTauntAttackers).ToArray())
            {
                if (taunts.AllTauntAttackersBlocked)
                {
                    break;
                }

                block(blocks, attacker, match);
            }
        }
    }

    private static bool blockFirst(SelectionWithTargetsAndActionsNode offer, TauntSelectionStatus taunts)
    {
        foreach (var attacker in taunts.CurrentlyUnblockedFlyingTauntAttackers.Concat(taunts.CurrentlyUnblockedGroundTauntAttackers).ToArray())
        {
            foreach (var (unit, actions) in offer.SelectionsMap)
            {
                if (actions.PeekNode(SelectionConstants.BlockAbility) is EntityListTargetNode targets && targets.AvailableSelections.Contains(attacker))
                {
                    offer.Select(unit);
                    offer.Advance();
                    actions.Select(SelectionConstants.BlockAbility);
                    offer.Advance();
                    targets.Select(attacker);
                    offer.Advance();
                    return true;
                }
            }
        }

        return false;
    }

    private static void block(MultipleSelectionWithTargetsNode blocks, EntityID attacker, AnimationMatchData match)
    {
        var able = blocks.Children.Cast<MultipleTargetInformationNode>().Where(unit => unit.TargetInfos.Any(target => target.Entity == attacker)).ToArray();

        // Those who can block anybody are kept for those whom only they can block.
        var blocker = able.Where(static unit => !unit.SelectionMade).OrderBy(unit => TauntSelectionUtil.EntityIsFlying(match.Entities?.Find(unit.Source))).FirstOrDefault()
            ?? able.FirstOrDefault(unit => isFreeToChange(unit, match));

        if (blocker is null)
        {
            return;
        }

        if (blocker.SelectionMade)
        {
            blocks.Unselect(blocker.Source);
        }

        blocks.Select(blocker.Source);
        blocks.Advance();
        blocker.Select(attacker);
        blocks.Advance();
    }

    /// <summary>Whether nobody has to be blocked by this one.</summary>
    private static bool isFreeToChange(IEntityListSelection unit, AnimationMatchData match) =>
        unit.PreviousSelections is [var blocked, ..]
        && (match.AttackEffects.IsMultiblocked(blocked) || !TauntSelectionUtil.EntityHasTaunt(match.Entities?.Find(blocked)));
}
