using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card is this rare. What is no card never fulfils this.</summary>
public sealed class RarityCondition : EffectCondition
{
    [Authored]
    private Rarities rarity = Rarities.Common;

    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne(out CardTypeData? type) && (type.Rarity == rarity) != not;
}
