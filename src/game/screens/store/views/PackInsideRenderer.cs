/*
 * Fills a pack's texts, bar and cards from the store's PackContents and from what the player owns
 * of the set. start finds the store and the collection, and their versions, with that of L, are
 * added to version so that a change in either counts as well. For other kinds of products
 * dirtyUpdate returns before writing, and what stood there stays.
 */
using vantrel.cards.data;
using vantrel.collection;
using vantrel.decks.formats;
using vrk.core.collection;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;

namespace vantrel.store.views;

/// <summary>Tells all about a pack: what is in it, three of the cards that can be, and how many of its set the player has.</summary>
public sealed class PackInsideRenderer : VersionedSubscriber<ProductData>
{
    [Authored]
    private Text commons = null!;

    [Authored]
    private Text uncommons = null!;

    [Authored]
    private Text rares = null!;

    [Authored]
    private Text shards = null!;

    [Authored]
    private StringTooltipSource chances = null!;

    [Authored]
    private Text owned = null!;

    [Authored]
    private Panel bar = null!;

    /// <summary>For the set's best cards.</summary>
    [Authored]
    private SubscriptionProvider[] cards = [];

    [Authored]
    private SceneObject notForExpedition = null!;

    private StoreProvider store = null!;
    private Collection collection = null!;

    /// <summary>
    /// Needs start to have run, since store and collection are null until then.
    /// </summary>
    protected override ulong version => base.version + store.Version + collection.Version + L.Version;

    protected override void start()
    {
        store = Finder.FindOrThrow<StoreProvider>();
        collection = Collection.Find();
    }

    protected override void dirtyUpdate()
    {
        if (Model!.ProductType != ProductTypes.Packs)
        {
            return;
        }

        var inside = store.PackContents;
        commons.Value = L.LT("store.pack.commons", inside.Commons);
        uncommons.Value = L.LT("store.pack.uncommons", inside.Uncommons);
        rares.Value = L.LT(store.IsNextPackSpecial ? "store.pack.legend" : "store.pack.rares", inside.Rares, inside.LegendOneIn);
        // The text gets one less than LegendWithin: 9 where that is 10.
        chances.TooltipString = L.LT("store.pack.chances", inside.LegendOneIn, inside.LegendWithin - 1);
        shards.Value = L.LT("store.pack.shards", inside.Shards);
        var (count, all) = SetCards.CountOwned(Model.SetNumber);
        owned.Value = L.LT("store.pack.owned", count, all);
        // The cast keeps the fraction, so 3 of 12 fills 0.25 and not 0. A set without cards gives
        // 0 instead of a division by zero.
        bar.Fill = all == 0 ? 0 : (float)count / all;
        var cardsOfSet = SortUtil.SortCardsByWorth(SetCards.In(Model.SetNumber)).ToArray();
        // Only the first card in the order of worth decides for the whole set.
        notForExpedition.SetActive(!DeckFlavors.Allows(DeckFormatData.EXPEDITION_FLAVOR, cardsOfSet.Take(1).Select(static card => card.ArchetypeID)));
        SubscriptionProvider.Fill(cards, cardsOfSet.Select(static card => card.Composition));
    }
}
