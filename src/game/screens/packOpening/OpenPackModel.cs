/*
 * Answers which packs the player holds and can open, by matching products of the pack type with
 * the counts in the collection. It keeps only the cards presented last and looks up the rest anew
 * at each call, so no count here has to be refreshed after a pack is bought or opened.
 * OpenPacksController gets a request from it, runs that, and hands the cards back through
 * PresentOpenedItems.
 */
using vantrel.collection;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.packOpening;

/// <summary>The packs of the player's collection. A service of the scene.</summary>
public sealed class OpenPackModel : Component, IOpenPackModel
{
    private readonly VersionedList<DataComposition> presentedItems = [];

    public ReadOnlyVersionedList<DataComposition> PresentedItems => presentedItems.AsReadOnly;

    public IReadOnlyCollection<ArchetypeID> NonWeightedPacks => store.NonWeightedPacks;

    public bool ShowsBuyButton => packs.Any(static pack => pack is { Purchaseable: true, HasAnyPrice: true });

    /// <summary>
    /// Packs of sets without known cards count too: with 3 packs of a known set and 2 of an unknown
    /// one this is 5, but OpenablePackCount is 3.
    /// </summary>
    public int OwnedPackCount => packs.Sum(pack => collection.GetTotalCount(pack.ArchetypeID));

    public int OpenablePackCount =>
        packs.Where(pack => collection.GetTotalCount(pack.ArchetypeID) > 0 && isKnown(pack)).Sum(pack => collection.GetTotalCount(pack.ArchetypeID));

    /// <summary>At a first sign-in the cards come last, which their own version doesn't tell.</summary>
    public ulong Version =>
        collection.Version + products.Version + store.Version + presentedItems.Version + archetypes.Version + Versions.Of(archetypes.Initialized);

    private static Archetypes archetypes => Archetypes.Find();

    private static Collection collection => Collection.Find();

    private static ProductProvider products => Finder.FindOrThrow<ProductProvider>();

    private static StoreProvider store => Finder.FindOrThrow<StoreProvider>();

    private static IEnumerable<ProductData> packs => products.All.Where(static product => product.ProductType == ProductTypes.Packs);

    /// <summary>
    /// Keeps to the same conditions as OpenablePackCount, so a set without known cards gives null
    /// even if the player holds its packs.
    /// </summary>
    public ArchetypeID? GetNextPackIDToOpen(int setNumber) =>
        packs.FirstOrDefault(pack => pack.SetNumber == setNumber && collection.GetTotalCount(pack.ArchetypeID) > 0 && isKnown(pack))?.ArchetypeID;

    public int GetOwnedCountForSetNumber(int setNumber) =>
        packs.Where(pack => pack.SetNumber == setNumber).Sum(pack => collection.GetTotalCount(pack.ArchetypeID));

    public void PresentOpenedItems(IEnumerable<DataComposition> items) => presentedItems.Set(items);

    public IArchetypeRequest GetOpenPackRequest(ArchetypeID productID) => new OpenPackCommand(productID);

    /// <summary>
    /// The store has one answer for all sets, so the number makes no difference.
    /// </summary>
    public bool IsNextPackSpecial(int setNumber) => store.IsNextPackSpecial;

    private static bool isKnown(ProductData pack) => SetCards.HasAny(pack.SetNumber);
}
