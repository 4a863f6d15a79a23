/*
 * Counts the copies of each visual type in the deck, without the market, and gives each bar its
 * number and its share of all copies.
 */
using System.Globalization;
using vantrel.cards;
using vantrel.cards.data;
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vrk.engine.drawing;

namespace vantrel.deckEditor.statistics;

/// <summary>Shows how much of the deck each kind of card is.</summary>
public sealed class SetupDeckTypeBarChartDisplay : VersionedSubscriber<DeckAndSideboardCards>
{
    [Authored]
    private List<DeckStatBarItem> barItems = [];

    protected override void dirtyUpdate()
    {
        var stacks = Model!.GetSourceItems(ArchetypeSourceData.Sources.Deck).ToArray();
        // At least 1, so that an empty deck gives empty bars instead of dividing 0 by 0.
        var total = Math.Max(1, stacks.Sum(static stack => stack.Count));

        foreach (var bar in barItems)
        {
            var count = stacks.Where(stack => CardTypeData.Get(stack.RenderComposition)?.GetVisualType() == bar.VisualType).Sum(static stack => stack.Count);
            bar.Label.Value = count.ToString(CultureInfo.CurrentCulture);
            // 25 of 75 copies fill a third of the bar. Cards whose type has no bar still count in
            // the total, so the bars may add up to less than 1.
            bar.Image.Fill = (float)count / total;
        }
    }

    public sealed class DeckStatBarItem
    {
        [Authored]
        public VisualCardTypes VisualType;

        /// <summary>Says how many there are.</summary>
        [Authored]
        public Text Label = null!;

        /// <summary>The bar.</summary>
        [Authored]
        public Panel Image = null!;
    }
}
