using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is shown as a whole card, or as units on the board are.</summary>
public sealed class ModeEffectCondition : EffectCondition
{
    [Authored]
    private DisplayMode mode = DisplayMode.Simple;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => config.Mode == mode;
}
