/*
 * Lays out deck and market as a grid filled column by column, with as few rows, from minRowCount
 * up, as hold everything. dirtyUpdate gathers headers and cards in items, arrange tries row counts
 * until placeSpacers reports a number that fits, and show puts reused views in their places. The
 * version doesn't cover the size of the area or the preference for categories, so update compares
 * both itself and calls dirtyUpdate.
 */
using vantrel.decks.edit.lists;
using vantrel.decks.model;
using vantrel.preferences;
using vrk.core.binding.instantiation;
using vrk.engine.ui;

namespace vantrel.deckEditor.statistics;

/// <summary>
/// Shows the whole deck at once, column after column. Each kind begins with its number, and its market comes last. The more cards, the
/// smaller they are.
/// </summary>
public sealed class ExpandedDeckArea : VersionedSubscriber<DeckAndSideboardCards>
{
    private const int minRowCount = 4;
    private const float gap = 14;

    /// <summary>Shows a card, with a <see cref="table.CardControl"/>.</summary>
    [Authored]
    private SubscriptionProvider card = null!;

    /// <summary>Shows a <see cref="DeckSectionHeader"/>.</summary>
    [Authored]
    private SubscriptionProvider header = null!;

    /// <summary>
    /// With categories on, cards of a type that has no entry here aren't shown.
    /// </summary>
    [Authored]
    private List<CardSection> expandedViewDisplayOrder = [];

    [Authored]
    private string marketHeaderLoc = "";

    /// <summary>
    /// What stands in each place, downwards and then to the right; null keeps a place empty.
    /// </summary>
    private readonly List<DataComposition?> items = [];
    private readonly List<SubscriptionProvider> cards = [];
    private readonly List<SubscriptionProvider> headers = [];
    private DeckEditScene scene = null!;
    private Vector2 arrangedFor;
    private bool isCategorized;

    protected override ulong version => base.version + scene.Model.InProgressVersion + L.Version;

    protected override void start() => scene = Finder.FindOrThrow<DeckEditScene>();

    protected override void update()
    {
        base.update();

        if (Model is not null && (((RectTransform)Transform).Size != arrangedFor || isCategorized != Prefs.Instance.EnableCategorizedExpandedDeckView))
        {
            dirtyUpdate();
        }
    }

    protected override void dirtyUpdate()
    {
        isCategorized = Prefs.Instance.EnableCategorizedExpandedDeckView;
        arrangedFor = ((RectTransform)Transform).Size;
        items.Clear();

        if (Model!.ArchetypeSource != ArchetypeSourceData.Sources.Deck)
        {
            Model.ArchetypeSource = ArchetypeSourceData.Sources.Deck;
        }

        if (isCategorized)
        {
            items.AddRange(CardSection.Divide(expandedViewDisplayOrder, Model.Items));
        }
        else
        {
            items.AddRange(Model.Items.Select(static stack => stack.Composition));
        }

        // The market has its header with or without categories; an empty one adds nothing, not
        // even that.
        if (scene.Model.IsMarketAvailable())
        {
            items.AddRange(DeckSectionHeader.Above(L.LT(marketHeaderLoc, Model.MaxMarketSize), Model.GetSourceItems(ArchetypeSourceData.Sources.Market)));
        }

        arrange();
    }

    /// <summary>
    /// Say the area is 1000 × 442 and a card 100 × 200. Four rows leave (442 - 42) / 4 = 100 for
    /// the height, so the scale is 0.5, and 1014 / 64 gives 15 columns, or 60 places. With 61 items
    /// it tries five rows. There is at least one column, so the loop ends at the latest with as
    /// many rows as items.
    /// </summary>
    private void arrange()
    {
        var size = ((RectTransform)card.Transform).Size;

        for (var rows = minRowCount; ; rows++)
        {
            var height = (arrangedFor.Y - ((rows - 1) * gap)) / rows;
            var scale = Math.Min(1, height / size.Y);
            var columns = Math.Max(1, (int)((arrangedFor.X + gap) / ((size.X * scale) + gap)));

            if (placeSpacers(rows) <= rows * columns)
            {
                show(rows, scale, (size * scale) + new Vector2(gap));
                return;
            }

            // Spacers suit only the row count for which they were placed, so they go before the
            // next try.
            items.RemoveAll(static item => item is null);
        }
    }

    /// <summary>No kind begins at the foot of a column: it goes on to the next one, and nothing stands there.</summary>
    /// <returns>How many places are needed.</returns>
    private int placeSpacers(int rows)
    {
        // With four rows, a header at index 3 moves to 4, the top of the next column. Inserting
        // shifts only what comes later, so one pass is enough.
        for (var last = rows - 1; last < items.Count; last += rows)
        {
            if (items[last]?.Has<DeckSectionHeader>() == true)
            {
                items.Insert(last, null);
            }
        }

        return items.Count;
    }

    private void show(int rows, float scale, Vector2 step)
    {
        var (cardCount, headerCount) = (0, 0);

        for (var i = 0; i < items.Count; i++)
        {
            if (items[i] is not { } item)
            {
                continue;
            }

            var view = item.Has<DeckSectionHeader>() ? next(headers, header, ref headerCount) : next(cards, card, ref cardCount);
            var place = (RectTransform)view.Transform;
            place.AnchorMin = place.AnchorMax = place.Pivot = new Vector2(0, 1);
            // With four rows, item 6 stands in column 1 and row 2, both counted from 0. Y is
            // negative because places go down from the top left corner.
            place.AnchoredPosition = new Vector2(i / rows * step.X, i % rows * -step.Y);
            place.LocalScale = new Vector3(scale, scale, 1);
            view.Data = item;
        }

        hideFrom(headers, headerCount);
        hideFrom(cards, cardCount);
    }

    private SubscriptionProvider next(List<SubscriptionProvider> views, SubscriptionProvider template, ref int count)
    {
        // A new view is made only when those of earlier layouts are used up.
        if (count == views.Count)
        {
            views.Add(InstantiateUtil.Instantiate(template, Transform, zeroTransform: true));
        }

        views[count].Object.SetActive(true);
        return views[count++];
    }

    /// <summary>Whoever takes out the last card by keys goes on at the one before.</summary>
    private static void hideFrom(List<SubscriptionProvider> views, int count)
    {
        for (var i = count; i < views.Count; i++)
        {
            // The selection moves on before its view is hidden; with no view in use there is none
            // to take it.
            if (count > 0 && views[i].Object.TryGetComponent<Button>(out var button) && button.IsSelected)
            {
                views[count - 1].GetComponentOrThrow<Button>().Select();
            }

            views[i].Object.SetActive(false);
        }
    }
}
