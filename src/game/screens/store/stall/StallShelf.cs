using vantrel.ui.lists;
using vrk.core.archetypes;
using vrk.core.binding.instantiation;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.store.stall;

/// <summary>One kind of goods on the counter, as many side by side as have room.</summary>
public sealed class StallShelf : FittingItemDisplay
{
    private readonly List<DataComposition> goods = [];

    [Authored]
    private string section = "Main";

    [Authored]
    private string category = "";

    private ArchetypeID[] listed = [];

    public string Section => section;

    public string Category => category;

    /// <summary>A pack that the player has yet to open, or else the first of the goods; null if there is nothing.</summary>
    public ArchetypeID? First => listed.FirstOrDefault(isToOpen) ?? goods.FirstOrDefault()?.GetOne<ProductData>().ArchetypeID;

    /// <summary>The goods on this page.</summary>
    public IEnumerable<DataComposition?> Shown => goods.Skip(CurrentPage * countPerPage).Take(countPerPage);

    public bool Has(ArchetypeID productID) => Finder.FindOrThrow<StoreProvider>().ProductsIn(section, category).Contains(productID);

    /// <summary>
    /// Lays the goods out anew if there are others than before. The page stays, as far as there is one. What was bought goes to the end at the
    /// next visit only: nothing moves away from under the player's hand.
    /// </summary>
    public void Refresh()
    {
        var products = Finder.FindOrThrow<StoreProvider>().ProductsIn(section, category);

        if (products.Count != listed.Length || products.Except(listed).Any() || goods.Count < listed.Length)
        {
            fit();
            itemCount = setupItemList();
            createItems();
        }
    }

    /// <summary>Turns to the page with the product.</summary>
    /// <returns>Its data; null if it isn't here.</returns>
    public DataComposition? TurnTo(ArchetypeID productID)
    {
        Refresh();
        var index = goods.FindIndex(product => product.GetOne<ProductData>().ArchetypeID.Equals(productID));

        if (index < 0)
        {
            return null;
        }

        var shownPerPage = countPerPage;
        fit();

        if (countPerPage != shownPerPage || CurrentPage != index / countPerPage)
        {
            CurrentPage = index / countPerPage;
            createItems();
        }

        return goods[index];
    }

    /// <summary>Brings keys from the shelf that the player has left to one of the goods.</summary>
    public void TakeKeys(DataComposition product) => takeKeys(goods.IndexOf(product) % countPerPage);

    private bool isToOpen(ArchetypeID product) =>
        Finder.FindOrThrow<ProductProvider>().Lookup.GetValueOrDefault(product)?.ProductType == ProductTypes.Packs
        && Collection.Find().GetTotalCount(product) > 0;

    protected override int setupItemList()
    {
        var known = Finder.FindOrThrow<ProductProvider>().Lookup;
        listed = [.. Finder.FindOrThrow<StoreProvider>().ProductsIn(section, category)];
        goods.Clear();
        goods.AddRange(listed.Select(id => known.GetValueOrDefault(id)?.Composition).OfType<DataComposition>());
        return goods.Count;
    }

    protected override SceneObject createInstance(int index)
    {
        var item = InstantiateUtil.Instantiate(itemPrefab!, Transform, zeroTransform: true);
        item.GetComponent<SubscriptionProvider>()!.Data = goods[index];
        item.SetActive(true);
        return item;
    }
}
