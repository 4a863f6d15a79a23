/*
 * Turns the copies a player has, and those in the deck and market when a DeckEditScene is found,
 * into pips and a line of words. start looks up the collection, scene and ownership once, and
 * modelChanged takes the source and sellback threshold from the stack. dirtyUpdate then rebuilds
 * pipData through count and hands it to the item list only if it differs from shown. Free mana
 * gets words but no pips.
 */
using vantrel.cards.data;
using vantrel.deckEditor;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.decks.model;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.ui.lists;
using vrk.engine.drawing;

namespace vantrel.cards.stacks;

/// <summary>
/// Shows how many copies of a card the player has, and while a deck is built how many of them are in it: a pip for each copy that a deck can have.
/// </summary>
public sealed class StackPipList : VersionedSubscriber<ArchetypeStack>
{
    [Authored]
    private ItemList itemList = null!;

    /// <summary>Says the same.</summary>
    [Authored]
    private Text? words;

    private readonly List<PipData> pipData = [];
    /// <summary>
    /// A copy of what the item list got last. It has to be a list of its own, since pipData is
    /// cleared and refilled in place.
    /// </summary>
    private readonly List<PipData> shown = [];
    private Collection collection = null!;
    private DeckEditScene? deckEditScene;
    private OwnershipData? ownership;
    private ArchetypeSourceData.Sources source;
    private int sellbackThreshold;

    protected override ulong version => base.version + L.Version + Versions.Of(ownership) + deckVersion;

    private ulong deckVersion => deckEditScene.Exists()
        ? deckEditScene.Model.RemainingStacks.CountsVersion + deckEditScene.Model.Market.CountsVersion + deckEditScene.Model.Deck.CountsVersion
        : 0;

    protected override void start()
    {
        collection = Collection.Find();
        Finder.TryFind(out deckEditScene);
        // Stays null without a deck scene, and then no pip has ShowingUnowned set.
        ownership = (deckEditScene.Exists() ? deckEditScene.Model.Composition : null)?.TryGetOne<OwnershipData>();
    }

    protected override void modelChanged()
    {
        source = Model!.GetOne<ArchetypeSourceData>().Source;
        sellbackThreshold = Model.RenderComposition.GetOne<SingleCommerceData>().SellbackThreshold;
    }

    protected override void dirtyUpdate()
    {
        pipData.Clear();
        var isFree = CardTypeData.Get(Model!.RenderComposition) is { IsFreeMana: true };

        if (!isFree)
        {
            count();
        }
        else if (words.Exists())
        {
            words.Value = describeBasicPower(Model.ActiveArchetypeID);
        }

        if (!pipData.SequenceEqual(shown))
        {
            shown.Clear();
            shown.AddRange(pipData);
            itemList.SetData(pipData);
        }
    }

    /// <summary>Of basic power there is always enough, but between two games players have no more than they came with.</summary>
    private string describeBasicPower(ArchetypeID card)
    {
        var model = deckEditScene.Exists() ? deckEditScene.Model : null;
        var used = model is null ? 0 : model.Deck.CardCounts.GetValueOrDefault(card) + model.Market.CardCounts.GetValueOrDefault(card);
        // The remaining stacks leave out what is in use, so that is added back: 3 left and 2 used
        // make 5. Without a scene the value equals the limit, which leads to the text for free
        // copies.
        var available = model is null ? DeckConstants.ARBITRARY_MANA_MAX : model.RemainingStacks.Counts.GetValueOrDefault(card) + used;
        return available < DeckConstants.ARBITRARY_MANA_MAX ? L.LT("cards.copies.of", used, available) : L.LT("collection.copies.free");
    }

    private void count()
    {
        var card = Model!.ActiveArchetypeID;
        var isFromEvent = source is ArchetypeSourceData.Sources.Draft or ArchetypeSourceData.Sources.Event;
        var max = DeckConstants.Default.MaxCardInstancesDefault;
        var (available, inDeck, inMarket, hasMarket) = (collection.GetTotalCount(card), 0, 0, false);

        if (deckEditScene.Exists())
        {
            var model = deckEditScene.Model;
            inDeck = model.Deck.CardCounts.GetValueOrDefault(card);
            inMarket = model.Market.CardCounts.GetValueOrDefault(card);
            available = model.RemainingStacks.Counts.GetValueOrDefault(card) + inDeck + inMarket;
            hasMarket = model.IsMarketAvailable();
            // Cards from a draft or event get no pips for copies that aren't there: 2 available
            // under a limit of 4 give 2 pips. Other cards keep the default limit.
            max = isFromEvent ? Math.Min(available, model.Composition.GetOne<DeckFormatData>().DeckConstants.MaxCardInstancesDefault) : max;
        }

        var used = inDeck + (hasMarket ? inMarket : 0);

        // Pips fill from the left. With max 4, available 3, and one copy each in deck and market,
        // the first three are Owned, the first two Available, and the first alone is Market,
        // however many copies the market holds.
        for (var i = 0; i < max; i++)
        {
            pipData.Add(new PipData
            {
                Owned = i < available,
                Available = i < used,
                Market = hasMarket && inMarket > 0 && i == 0,
                ShowingUnowned = ownership is { CanShowUnowned: true, DoShowUnowned: true },
                SellbackLocked = i < sellbackThreshold && !isFromEvent,
            });
        }

        // One pip stands for the whole surplus: 6 copies with max 4 give five pips.
        if (available > max)
        {
            pipData.Add(new PipData { Excess = true });
        }

        if (words.Exists())
        {
            // With max 4 and 6 available, no use gives "extra" with 4 and 2, three used give "of"
            // with 3 and 4, and five used give 5 and 5, as the total grows with the use but not
            // beyond what is available.
            words.Value = available > max && used == 0 ? L.LT("cards.copies.extra", max, available - max)
                : deckEditScene.Exists() && (used == 0 || used > available) ? L.LT("cards.copies.owned", available)
                : L.LT("cards.copies.of", used > 0 ? used : available, used > 0 ? Math.Min(available, Math.Max(max, used)) : max);
        }
    }
}
