using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.decks.edit.filters;
using vantrel.decks.edit.lists;
using vantrel.decks.model;

namespace vantrel.deckEditor.table;

/// <summary>
/// Keeps players where they are among the cards beside a deck when the filters show others. Whoever adds a colour is led to its first card.
/// </summary>
public sealed class AvailableFilterRefresh : VersionedSubscriber<CollectionCards>
{
    [Authored]
    private AvailableCardArea available = null!;

    private readonly List<ArchetypeStack> preFilterCards = [];
    private int preFilterIndex;
    private bool initialized;
    private Colors? cachedLastColorFilter;

    protected override void update()
    {
        base.update();
        preFilterIndex = available.StartingIndex;
    }

    protected override void dirtyUpdate()
    {
        var items = Model!.Items;

        if (initialized)
        {
            available.StartingIndex = findStart(items);
        }

        initialized = true;
        preFilterCards.Clear();
        preFilterCards.AddRange(items);
    }

    private int findStart(IReadOnlyList<ArchetypeStack> items)
    {
        if (items.Count <= available.IndexChangeAmount)
        {
            return 0;
        }

        return findNewColor(items) ?? findSamePlace(items);
    }

    private int? findNewColor(IReadOnlyList<ArchetypeStack> items)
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

        for (var i = 1; i < items.Count; i++)
        {
            if ((items[i].ActiveArchetype.GetAttribute(VantrelAttributes.ColorList).Value ?? []).Contains(filter.LastAddedColor!.Value))
            {
                return i;
            }
        }

        return null;
    }

    /// <summary>The last card of the old page that is still there keeps its place on the page.</summary>
    private int findSamePlace(IReadOnlyList<ArchetypeStack> items)
    {
        for (var i = Math.Min(preFilterIndex + available.IndexChangeAmount, preFilterCards.Count) - 1; i >= preFilterIndex; i--)
        {
            for (var place = 0; place < items.Count; place++)
            {
                if (ReferenceEquals(items[place], preFilterCards[i]))
                {
                    return Math.Max(preFilterIndex + place - i, 0);
                }
            }
        }

        return 0;
    }
}
