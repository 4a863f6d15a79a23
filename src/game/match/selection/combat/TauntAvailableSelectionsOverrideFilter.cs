using vantrel.match.selection.input;
using vantrel.match.state;
using vrk.core.match;
using vrk.core.match.selection;

namespace vantrel.match.selection.combat;

/// <summary>Lets the player block nobody with a unit that is needed for one who taunts.</summary>
/// <param name="match">The match as it is seen.</param>
/// <param name="selection">What they are asked.</param>
/// <param name="taunts">Knows who has to be blocked.</param>
public sealed class TauntAvailableSelectionsOverrideFilter(AnimationMatchData match, Selection selection, TauntSelectionStatus taunts)
    : ClientAvailableSelectionsOverrideFilter
{
    /// <inheritdoc/>
    /// <param name="entity">An attacker. Anything else that can be chosen is none of this.</param>
    public override bool IsValidEntity(EntityID entity)
    {
        if (taunts.AllTauntAttackersBlocked
            || selection.CurrentChoice?.Parent is null
            || SelectionUtil.GetRootSelection(selection.CurrentChoice) is not { } chosen
            || match.Entities?.Find(chosen) is not { } blocker
            || blocker.Parent != match.Entities.Player1.Field
            || !match.AttackEffects.IsAttacking(entity))
        {
            return true;
        }

        var attacker = match.Entities.Find(entity);
        var attackerFlies = TauntSelectionUtil.EntityIsFlying(attacker);
        var blockerFlies = TauntSelectionUtil.EntityIsFlying(blocker);
        var (flyingBlockers, groundBlockers) = (taunts.TotalFlyingBlockers, taunts.TotalGroundBlockers);
        var (flyingTaunts, groundTaunts) = (taunts.TotalFlyingTauntAttackers, taunts.TotalGroundTauntAttackers);

        // Only fliers can stop those that fly, as long as others can stop the rest.
        if (blockerFlies && !attackerFlies && flyingTaunts >= flyingBlockers && groundBlockers >= groundTaunts)
        {
            return false;
        }

        return TauntSelectionUtil.EntityHasTaunt(attacker)
            || !(attackerFlies ? blockerFlies && flyingBlockers <= flyingTaunts : groundBlockers + flyingBlockers <= groundTaunts);
    }

    public override string GetFailureReasonLocKey() =>
        taunts.CurrentlyUnblockedGroundTauntAttackers.Count > 0 ? "tauntfilter.mustblocktaunt.label" : "tauntfilter.mustblockflyingtaunt.label";

    public override void GetFailureAction() => taunts.CallOut();
}
