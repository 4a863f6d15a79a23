using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card is of a subtype. What is no card never fulfils this.</summary>
public sealed class SubtypeEffectCondition : EffectCondition
{
    [Authored]
    private string subType = "";

    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne(out CardTypeData? type) && type.HasSubtype(subType) != not;
}
