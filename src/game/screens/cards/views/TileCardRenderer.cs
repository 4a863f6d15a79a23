/*
 * Draws one line of a list from Data, which is a plain card or a stack that stands for one. New
 * Data clears what is remembered and goes straight on to update. There card and count are compared
 * separately with what was last drawn, and only what differs is written again.
 */
using System.Globalization;
using vantrel.cards.data;
using vantrel.cards.render;
using vantrel.decks.model;
using vrk.core.data;
using vrk.engine.drawing;

namespace vantrel.cards.views;

/// <summary>Shows what matters of a card in a list: what it costs, its name, a part of its picture, and how many there are of a stack.</summary>
public sealed class TileCardRenderer : Subscriber
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Text cost = null!;

    [Authored]
    private Text count = null!;

    /// <summary>Below the cost.</summary>
    [Authored]
    private Icon stone = null!;

    [Authored]
    private Art art = null!;

    private ArchetypeStack? stack;
    private DataComposition? shown;
    private ulong version;
    private int? copies;

    protected override void dataChanged()
    {
        (stack, shown, copies) = (Data!.TryGetOne<ArchetypeStack>(), null, null);
        // Only stacks write a count, so one left from earlier Data would stay beside a plain card.
        count.Value = "";
        update();
    }

    protected override void update()
    {
        if (Data is null)
        {
            return;
        }

        var card = stack?.RenderComposition ?? Data;
        // One sum stands for name, picture, cost and L: if it differs from the last, even the same
        // card is drawn again.
        var present = card.GetOne<NameLookup>().Version + card.GetOne<ImageLookup>().Version + Versions.Of(card.TryGetOne<CardCostData>()) + L.Version;

        if (card != shown || present != version)
        {
            (shown, version) = (card, present);
            show(card);
        }

        if (stack is { Count: var now } && now != copies)
        {
            copies = now;
            count.Value = string.Create(CultureInfo.CurrentCulture, $"×{now}");
        }
    }

    private void show(DataComposition card)
    {
        var colors = card.TryGetOne<ColorsData>();
        title.Value = card.GetOne<NameLookup>().Name ?? "";
        // A Power shows the sigils of its colours instead of a cost. Otherwise a cost of 3 with
        // the suffix "+" gives "3+", and a card without cost data gives an empty text.
        cost.Value = card.TryGetOne<CardTypeData>() is { CardType: CardTypes.Power } ? CardLook.Sigils(colors!)
            : card.TryGetOne<CardCostData>() is { } price ? price.Cost.ToString(CultureInfo.CurrentCulture) + price.CostSuffix
            : "";
        stone.Tint = CardLook.Stone(CardLook.ColorsOf(colors));
        CardImage.Fill(art, card.GetOne<ImageLookup>());
    }
}
