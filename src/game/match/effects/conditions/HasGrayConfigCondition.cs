using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it says itself how grey it is, as what can't be chosen does.</summary>
public sealed class HasGrayConfigCondition : EffectCondition
{
    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => entity.Has<GrayConfig>();
}
