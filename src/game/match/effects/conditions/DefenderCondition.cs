/*
 * Leaves the answer to the AttackEffects of the match, asked by entity ID; OnStarted must have
 * fetched them before the first question.
 */
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it blocks somebody.</summary>
public sealed class DefenderCondition : EffectCondition
{
    private AttackEffects attacks = null!;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => attacks.IsDefending(entity.EntityID);

    protected override void OnStarted() => attacks = AnimationMatchData.Find().AttackEffects;
}
