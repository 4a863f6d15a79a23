using vantrel.campaigns;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.content.messages;
using vantrel.store.products.messages;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.serverData;

namespace vantrel.store;

/// <summary>The catalogue of the store. A service of the scene.</summary>
[LoadedAtSignIn]
public sealed class ProductProvider : ServerData<AvailableProducts>
{
    private readonly OrderedDictionary<ArchetypeID, ProductData> lookup = [];
    private AvailableProducts available = new();
    private HashSet<ArchetypeID>? purchased;
    private (ulong Catalogue, ulong Archetypes)? known;

    /// <summary>Every product, in the catalogue's order: first what can be bought now.</summary>
    public IReadOnlyList<ProductData> All => Products.Values;

    /// <summary>Every product by its identifier.</summary>
    public IReadOnlyDictionary<ArchetypeID, ProductData> Lookup => Products;

    /// <summary>What the player can buy now.</summary>
    public IReadOnlyList<ArchetypeID> AvailableProducts => available.Products;

    /// <summary>The ready-made decks that the player can buy, in their order.</summary>
    public IEnumerable<ProductData> ThemeDecks => available.Products
        .Select(id => Products.GetValueOrDefault(id))
        .OfType<ProductData>()
        .Where(product => product is { ProductType: ProductTypes.Decks, Purchaseable: true })
        .OrderBy(product => product.StandardProductSortOrder);

    private OrderedDictionary<ArchetypeID, ProductData> Products
    {
        get
        {
            // The definitions may come later than the catalogue, and change without it.
            if (Finder.TryFind(out Archetypes? archetypes) && archetypes.Initialized && known != (Version, archetypes.Version))
            {
                fill(archetypes);
                known = (Version, archetypes.Version);
            }

            return lookup;
        }
    }

    /// <summary>Whether the player has bought the product and cannot buy it again.</summary>
    public bool ProductPurchased(ArchetypeID productID) => purchased?.Contains(productID) == true;

    /// <summary>The product that opens a chapter; null if there is none, or while it isn't known what the player has bought.</summary>
    public ArchetypeID? GetChapterProductID(CampaignID chapterID) =>
        purchased is null ? null : All.FirstOrDefault(product => product.IsMatchingChapterBattleProduct(chapterID))?.ArchetypeID;

    /// <summary>Asks for the catalogue, also if it is there.</summary>
    public override void Request()
    {
        if (Initialized)
        {
            ask();
        }
        else
        {
            base.Request();
        }
    }

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<AllPurchasedDisplayProducts>(takePurchased);

        if (Finder.TryFind(out DynamicContentProvider? content))
        {
            content.AddListener<ProductContentData>(change);
        }
    }

    /// <summary>The catalogue's answer comes last: with it, all is there.</summary>
    protected override void ask()
    {
        session.WriteSimpleMessage("GetAllPurchasedDisplayProducts");
        session.WriteSimpleMessage("GetAvailableProducts");
    }

    protected override void take(AvailableProducts answer) => available = answer;

    protected override void forget()
    {
        available = new AvailableProducts();
        purchased = null;
    }

    private void takePurchased(AllPurchasedDisplayProducts answer)
    {
        purchased = [.. answer.Products];
        markDirty();
    }

    /// <summary>The content has changed while the player is here. What that does to their prices only the server knows.</summary>
    private void change(ProductContentData news)
    {
        if (!Initialized)
        {
            return;
        }

        var gone = (news.DeletedProducts ?? []).Concat(purchased ?? []);
        available = new AvailableProducts
        {
            Products = [.. available.Products.Except(gone).Union((news.AddedProducts ?? []).Select(added => added.ArchetypeID))],
            PriceMap = available.PriceMap,
            BannerArchetypes = available.BannerArchetypes,
        };
        markDirty();
        ask();
    }

    private void fill(Archetypes archetypes)
    {
        lookup.Clear();

        foreach (var id in available.Products)
        {
            if (archetypes.TryGetArchetype(id, out var archetype))
            {
                if (available.PriceMap.TryGetValue(id, out var price))
                {
                    archetype.UpdateAttributes(new ReadOnlyAttributes([price]));
                }

                add(archetype);
            }
        }

        foreach (var archetype in archetypes.ArchetypesForIDs(purchased ?? []).Concat(archetypes.GetArchetypesWithAttributes(VantrelAttributes.ProductType)))
        {
            add(archetype);
        }
    }

    /// <summary>Portraits are cards, and products only because they are sold.</summary>
    private void add(ArchetypeComponent archetype) => lookup.TryAdd(
        archetype.ArchetypeID, archetype.TryGetOne<ProductData>() ?? archetype.Composition!.Add(new ProductData(archetype, archetype.ArchetypeID)));
}
