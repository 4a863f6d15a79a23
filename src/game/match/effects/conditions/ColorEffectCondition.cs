using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card has this colour, alone or among others.</summary>
public sealed class ColorEffectCondition : EffectCondition
{
    [Authored]
    private Colors color = Colors.Colorless;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) => entity.TryGetOne<CardColorsData>()?.Has(color) == true;
}
