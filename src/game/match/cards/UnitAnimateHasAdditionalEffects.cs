using vantrel.cards.data;
using vrk.core.match;

namespace vantrel.match.cards;

/// <summary>Shows that other cards are attached to a unit.</summary>
public sealed class UnitAnimateHasAdditionalEffects() : AnimateUnitFlag<EntityComponent>("HasAdditionalEffects")
{
    protected override bool applies(EntityComponent model) =>
        model.Children.Any(static child => child.Composition?.TryGetOne<CardTypeData>() is not null);
}
