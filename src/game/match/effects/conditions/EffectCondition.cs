using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>One of the conditions under which a card or player has an effect. All that stand beside a rule must hold.</summary>
public abstract class EffectCondition : Component
{
    /// <summary>Asked in every frame.</summary>
    /// <param name="entity">The card or player.</param>
    /// <param name="config">How it is shown in this frame.</param>
    public abstract bool Applies(EntityComponent entity, VantrelMatchConfiguration config);
}
