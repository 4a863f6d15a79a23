using System.Collections;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.nodes;

namespace vantrel.match.selection.combat;

/// <summary>Blocks for the player all those whom they have to block. Blockers that are free come first, then such as block somebody else.</summary>
public sealed class AutoBlockTauntAttackers : Command
{
    /// <summary>How long the server may take to ask for more blockers after the first one, in seconds.</summary>
    private const float patience = 2;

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
            yield return new While(() => selection.CurrentOffer is null).InterruptAfter(patience);

            // What the player has said already is chosen for them.
            yield return null;
        }

        if (selection.CurrentOffer is MultipleSelectionWithTargetsNode blocks && blocks.Current == blocks)
        {
            var unblocked = new Queue<EntityID>([.. taunts.CurrentlyUnblockedFlyingTauntAttackers, .. taunts.CurrentlyUnblockedGroundTauntAttackers]);

            while (!taunts.AllTauntAttackersBlocked && unblocked.TryDequeue(out var attacker))
            {
                if (block(blocks, attacker, match) is { } left)
                {
                    unblocked.Enqueue(left);
                }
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

    /// <returns>Another one who has to be blocked and whose blocker this has taken.</returns>
    private static EntityID? block(MultipleSelectionWithTargetsNode blocks, EntityID attacker, AnimationMatchData match)
    {
        var able = blocks.Children.Cast<MultipleTargetInformationNode>().Where(unit => unit.TargetInfos.Any(target => target.Entity == attacker)).ToArray();

        // Those who can block anybody are kept for those whom only they can block.
        var blocker = able.Where(static unit => !unit.SelectionMade).OrderBy(unit => flies(unit.Source, match)).FirstOrDefault()
            ?? able.Where(static unit => unit.SelectionMade)
                .Select(unit => (Unit: unit, Order: check(blocks, unit.PreviousSelections[0], attacker, match)))
                .Where(static one => one.Order is not null)
                .OrderBy(static one => one.Order).FirstOrDefault().Unit;

        if (blocker is null)
        {
            return null;
        }

        EntityID? left = null;

        if (blocker.SelectionMade)
        {
            var blocked = blocker.PreviousSelections[0];
            left = check(blocks, blocked, attacker, match) == DefenderPairCheckType.Taunt ? blocked : null;
            blocks.Unselect(blocker.Source);
        }

        blocks.Select(blocker.Source);
        blocks.Advance();
        blocker.Select(attacker);
        blocks.Advance();
        return left;
    }

    /// <summary>How well somebody can do without one of their blockers.</summary>
    /// <returns>Null if they can't, as this one has to be blocked too.</returns>
    private static DefenderPairCheckType? check(MultipleSelectionWithTargetsNode blocks, EntityID blocked, EntityID attacker, AnimationMatchData match) =>
        blocks.Children.Cast<MultipleTargetInformationNode>().Count(unit => unit.PreviousSelections.Contains(blocked)) > 1 ? DefenderPairCheckType.Multiblock
        : !TauntSelectionUtil.EntityHasTaunt(match.Entities?.Find(blocked)) ? DefenderPairCheckType.NonTaunt
        : flies(attacker, match) && !flies(blocked, match) ? DefenderPairCheckType.Taunt
        : null;

    private static bool flies(EntityID unit, AnimationMatchData match) => TauntSelectionUtil.EntityIsFlying(match.Entities?.Find(unit));

    /// <summary>Whose blockers are taken first when there is none left.</summary>
    private enum DefenderPairCheckType
    {
        Multiblock,
        NonTaunt,

        /// <summary>Others can block them too, and will.</summary>
        Taunt,
    }
}
