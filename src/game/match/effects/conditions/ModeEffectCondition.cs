using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is shown in one of these ways, as a whole card or as units on the board are.</summary>
public sealed class ModeEffectCondition : EffectCondition
{
    [Authored]
    private EffectedModes modes = EffectedModes.Simple;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => modes.HasFlag((EffectedModes)(1 << (int)config.Mode));
}
