/*
 * Offers the packs of one run through the interface that pack opening works with. Packs are looked
 * up in packsToOpen at each call, and packsOf sorts them by the set number of their product.
 * Callers deal in products, so GetOpenPackRequest has to find a single pack for the product again
 * before it can acknowledge it.
 */
using vantrel.collection;
using vantrel.packOpening;
using vantrel.store;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.limited;

/// <summary>The packs that the player has got for a run. There are no more to buy.</summary>
public sealed class TournamentOpenPackModel(TournamentEntryID entryID) : IOpenPackModel
{
    private readonly TournamentPacksData packsToOpen = new(entryID);
    private readonly VersionedList<DataComposition> presentedItems = [];

    public ReadOnlyVersionedList<DataComposition> PresentedItems => presentedItems.AsReadOnly;

    public IReadOnlyCollection<ArchetypeID> NonWeightedPacks => Finder.FindOrThrow<OpenPackModel>().NonWeightedPacks;

    public bool ShowsBuyButton => false;

    public int OwnedPackCount => packsToOpen.Packs.Count;

    public int OpenablePackCount => OwnedPackCount;

    /// <summary>
    /// Adds both versions, so that a step in either the providers or the presented items shows as a
    /// new number.
    /// </summary>
    public ulong Version => VantrelTournamentUtil.ProvidersVersion + presentedItems.Version;

    public ArchetypeID? GetNextPackIDToOpen(int setNumber) => packsOf(setNumber).FirstOrDefault()?.ProductID;

    public int GetOwnedCountForSetNumber(int setNumber) => packsOf(setNumber).Count();

    public void PresentOpenedItems(IEnumerable<DataComposition> items) => presentedItems.Set(items);

    /// <summary>
    /// Packs of the same product are interchangeable here: the first one found is acknowledged. If
    /// none is left, the request carries Guid.Empty.
    /// </summary>
    public IArchetypeRequest GetOpenPackRequest(ArchetypeID productID) =>
        new AcknowledgeTournamentPackCommand(packsToOpen.Packs.FirstOrDefault(pack => productID.Equals(pack.ProductID))?.PackID ?? Guid.Empty, packsToOpen);

    public bool IsNextPackSpecial(int setNumber) => false;

    /// <summary>
    /// A pack without a product, or with one that the lookup doesn't know, belongs to no set. It is
    /// missing from the counts by set, yet OwnedPackCount includes it.
    /// </summary>
    private IEnumerable<UnacknowledgedPack> packsOf(int setNumber)
    {
        var products = Finder.FindOrThrow<ProductProvider>().Lookup;
        return packsToOpen.Packs.Where(pack => pack.ProductID is { } id && products.TryGetValue(id, out var product) && product.SetNumber == setNumber);
    }
}
