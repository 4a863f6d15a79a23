using vantrel.store.purchases;
using vrk.engine.ui;

namespace vantrel.store.stall;

/// <summary>Lays out what the player wants to see of the store, and remembers it for the next visit.</summary>
public sealed class Stall : Component
{
    /// <summary>What the store has for this player alone lies on the other shelves.</summary>
    private const string offers = "Promo";

    /// <summary>The first one is for whatever isn't known.</summary>
    [Authored]
    private StallShelf[] shelves = [];

    /// <summary>The ways to the shelves, in the same order.</summary>
    [Authored]
    private Toggle[] ways = [];

    private StoreProvider store = null!;
    private ProductProvider products = null!;
    private ConfirmPurchaseDialog chosen = null!;
    private (ulong Store, ulong Products) version;
    private StallShelf? open;

    /// <summary>The player has chosen another kind of goods.</summary>
    public void Event_WayChosen()
    {
        var index = Array.FindIndex(ways, static way => way.IsOn);

        if (index >= 0 && shelves[index] != open)
        {
            store.ChangeSection(shelves[index].Section);
            store.ChangeCategory(shelves[index].Category);
        }
    }

    public void Event_Back()
    {
        open!.Event_DecrementDisplay();
        choosePage();
    }

    public void Event_Next()
    {
        open!.Event_IncrementDisplay();
        choosePage();
    }

    protected override void OnStarted()
    {
        store = Finder.FindOrThrow<StoreProvider>();
        products = Finder.FindOrThrow<ProductProvider>();
        chosen = Finder.FindOrThrow<ConfirmPurchaseDialog>();
    }

    protected override void OnFrame()
    {
        if (store.Initialized && products.Initialized && (store.Version, products.Version) != version)
        {
            layOut();
            version = (store.Version, products.Version);
        }
    }

    /// <summary>What the player would buy stands before them, and not on the page that they have left.</summary>
    private void choosePage()
    {
        if (!open!.Shown.Contains(chosen.Chosen) && open.Shown.FirstOrDefault() is { } first)
        {
            chosen.Activate(first);
        }
    }

    private void layOut()
    {
        var wanted = store.InitialProduct ?? (store.Category == offers ? Finder.FindOrThrow<AccountDrivenProducts>().FindOffer()?.ArchetypeID : null);
        var shelf = shelves.Where(one => wanted is not null && one.Has(wanted))
            .Concat(shelves.Where(one => one.Section == store.Section
                && (store.Category is null || one.Category.Length == 0 || one.Category == store.Category)))
            .Append(shelves[0]).First();
        var (isOther, isArrival) = (shelf != open, !open.Exists());
        open = shelf;

        for (var i = 0; i < shelves.Length; i++)
        {
            shelves[i].SetActive(shelves[i] == shelf);
            ways[i].SetActive(store.HasSection(shelves[i].Section));
            ways[i].IsOn |= shelves[i] == shelf;
        }

        shelf.Refresh();
        var shown = wanted is null ? null : shelf.TurnTo(wanted);

        if (shown is null && (isOther || chosen.Chosen is null) && shelf.First is { } first)
        {
            shown = shelf.TurnTo(first);
        }

        if (shown is not null)
        {
            chosen.Activate(shown);

            if (isOther && !isArrival)
            {
                shelf.TakeKeys(shown);
            }
        }

        // Only whoever comes is led there.
        if (wanted is not null)
        {
            store.SetInitialProduct(null);
            store.ChangeSection(shelf.Section);
            store.ChangeCategory(shelf.Category);
        }
    }
}
