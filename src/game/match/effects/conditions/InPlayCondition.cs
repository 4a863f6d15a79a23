using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is in play. What never can be doesn't fulfil this.</summary>
public sealed class InPlayCondition : EffectCondition
{
    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne(out EntityInPlayData? data) && data.InPlay != not;
}
