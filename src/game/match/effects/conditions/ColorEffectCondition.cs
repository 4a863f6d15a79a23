using vantrel.cards;
using vantrel.cards.data;
using vantrel.match.views;
using vrk.core.match;

namespace vantrel.match.effects.conditions;

/// <summary>Whether a card has this colour, alone or among others. What can have none never fulfils this.</summary>
public sealed class ColorEffectCondition : EffectCondition
{
    [Authored]
    private Colors color = Colors.Colorless;

    [Authored]
    private bool not;

    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        entity.TryGetOne(out CardColorsData? colors) && colors.Has(color) != not;
}
