using System.Globalization;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.deckEditor;

/// <summary>Says how many power cards the deck has, and how many of them give each colour.</summary>
public sealed class SetManaCountLabel : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private Text count = null!;

    [Authored]
    private Text colors = null!;

    protected override void dirtyUpdate()
    {
        count.Value = Model!.SingleSourceTotalManaCardCount(ArchetypeSourceData.Sources.Deck, includeAdvanced: true).ToString(CultureInfo.CurrentCulture);
        var totals = new SortedDictionary<Colors, int>();

        foreach (var stack in Model.GetSourceItems(ArchetypeSourceData.Sources.Deck))
        {
            if (CardTypeData.Get(stack.RenderComposition) is { IsMana: true })
            {
                foreach (var color in stack.RenderComposition.GetOne<CardColorsData>().ColorList)
                {
                    totals[color] = totals.GetValueOrDefault(color) + stack.Count;
                }
            }
        }

        colors.Value = string.Join(
            "   ", totals.Select(static color => string.Create(CultureInfo.CurrentCulture, $"{CardLook.Pips([color.Key])} {color.Value}")));
    }
}
