using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.cards;

/// <summary>What the game asks of any data object that may be a card.</summary>
public static class CardUtil
{
    public static bool IsCard(DataComponent? component) => component is not null && component.Has<CardTypeData>();

    /// <summary>Null for what is no card.</summary>
    public static CardTypes? CardType(DataComponent? component) => component?.TryGetOne<CardTypeData>()?.CardType;

    /// <summary>Whether players could mistake a card of a match for the other one: it is the same, with the same text and numbers.</summary>
    public static bool AreAlike(EntityComponent card, EntityComponent other) => lookOf(card) == lookOf(other);

    private static (ArchetypeID? Card, string? Text, int? Cost, int? Strength, int? Health) lookOf(EntityComponent card) => (
        card.GetAttribute(VantrelAttributes.ArchID).Value,
        card.TryGetOne<CardTextLookup>()?.DisplayText,
        card.TryGetOne<CardCostData>()?.Cost,
        card.GetAttribute(VantrelAttributes.Strength).Value,
        card.GetAttribute(VantrelAttributes.Health).Value);
}
