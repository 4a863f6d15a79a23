using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is a card in a hand.</summary>
public sealed class ParentIsHandCondition : EffectCondition
{
    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => EntityUtil.IsHand(entity.Parent);
}
