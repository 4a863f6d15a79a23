/*
 * Passes the entity's ID on to the AttackEffects of the match, which OnStarted fetches; asking
 * before that would fail on a null reference.
 */
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it attacks and somebody blocks it.</summary>
public sealed class BlockedAttackerCondition : EffectCondition
{
    private AttackEffects attacks = null!;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => attacks.IsBlocked(entity.EntityID);

    protected override void OnStarted() => attacks = AnimationMatchData.Find().AttackEffects;
}
