using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is seen. It serves rules for hidden cards too.</summary>
public sealed class ShowEffectCondition : EffectCondition
{
    [Authored]
    private bool onlyOnVisible = true;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => !onlyOnVisible || config.Show;
}
