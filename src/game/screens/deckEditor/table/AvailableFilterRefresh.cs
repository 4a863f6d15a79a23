using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.edit.filters;
using vantrel.decks.edit.lists;
using vrk.core.archetypes;

namespace vantrel.deckEditor.table;

/// <summary>
/// Keeps players where they are among the cards beside a deck when the filters show others. Whoever adds a colour is led to its first card.
/// </summary>
public sealed class AvailableFilterRefresh : VersionedSubscriber<CollectionCards>
{
    [Authored]
    private AvailableCardArea available = null!;

    /// <summary>The cards of the page as it was last seen. Looking at all others would make a stack of each, and there are thousands.</summary>
    private readonly List<ArchetypeID> preFilterCards = [];

    private (int Start, int Count) preFilterPage;
    private bool initialized;
    private Colors? cachedLastColorFilter;

    protected override void update()
    {
        base.update();

        if (Model is not null && (available.StartingIndex, available.IndexChangeAmount) != preFilterPage)
        {
            notePage();
        }
    }

    protected override void dirtyUpdate()
    {
        if (initialized)
        {
            available.StartingIndex = findStart();
        }
        else
        {
            // The colours that the deck has already are no news.
            cachedLastColorFilter = Model!.GetOne<ColorFilterData>().LastAddedColor;
            initialized = true;
        }

        notePage();
    }

    private void notePage()
    {
        preFilterPage = (available.StartingIndex, available.IndexChangeAmount);
        preFilterCards.Clear();
        var items = Model!.Items;

        for (var i = preFilterPage.Start; i < Math.Min(preFilterPage.Start + preFilterPage.Count, items.Count); i++)
        {
            preFilterCards.Add(items[i].ActiveArchetypeID);
        }
    }

    private int findStart()
    {
        // A colour is new only once, also where all cards are on one page.
        var newColor = findNewColor();
        return Model!.Items.Count <= available.IndexChangeAmount ? 0 : newColor ?? findSamePlace();
    }

    private int? findNewColor()
    {
        var filter = Model!.GetOne<ColorFilterData>();
        var isNew = filter.LastAddedColor is not null && filter.LastAddedColor != cachedLastColorFilter;
        cachedLastColorFilter = filter.LastAddedColor;

        if (!isNew)
        {
            return null;
        }

        if (filter.LastAddedColor == filter.CurrentColors[0])
        {
            return 0;
        }

        var first = Model.FindIndex(1, card => (card.GetAttribute(VantrelAttributes.ColorList).Value ?? []).Contains(filter.LastAddedColor!.Value));
        return first < 0 ? null : first;
    }

    /// <summary>The last card of the old page that is still there keeps its place on the page.</summary>
    private int findSamePlace()
    {
        for (var i = preFilterCards.Count - 1; i >= 0; i--)
        {
            if (Model!.IndexOf(preFilterCards[i]) is >= 0 and var place)
            {
                return Math.Max(place - i, 0);
            }
        }

        return 0;
    }
}
