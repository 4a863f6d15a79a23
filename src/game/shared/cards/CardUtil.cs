using vantrel.cards.data;

namespace vantrel.cards;

/// <summary>What the game asks of any data object that may be a card.</summary>
public static class CardUtil
{
    public static bool IsCard(DataComponent? component) => component is not null && component.Has<CardTypeData>();

    /// <summary>Null for what is no card.</summary>
    public static CardTypes? CardType(DataComponent? component) => component?.TryGetOne<CardTypeData>()?.CardType;
}
