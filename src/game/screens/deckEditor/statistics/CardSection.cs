using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.model;

namespace vantrel.deckEditor.statistics;

/// <summary>The cards of one kind.</summary>
public sealed class CardSection
{
    [Authored]
    public VisualCardTypes CardType;

    /// <summary>The key of what they are called.</summary>
    [Authored]
    public string HeaderLoc = "";

    /// <summary>The cards kind by kind, each kind behind its <see cref="DeckSectionHeader"/>.</summary>
    public static IEnumerable<DataComposition> Divide(IEnumerable<CardSection> order, IEnumerable<ArchetypeStack> cards)
    {
        var byType = cards.ToLookup(static stack => CardTypeData.Get(stack.RenderComposition)?.GetVisualType());
        return order.SelectMany(section => DeckSectionHeader.Above(L.LT(section.HeaderLoc), byType[section.CardType]));
    }
}
