using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>One that is the same for everything on the board, so that it also serves where there is no card or player to ask about.</summary>
public abstract class BoardCondition : EffectCondition
{
    /// <summary>Asked in every frame.</summary>
    public abstract bool Applies();

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => Applies();
}
