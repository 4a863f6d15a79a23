namespace vantrel.store;

/// <summary>Knows what the store offers this player in particular, such as the ready-made deck that they nearly have. A service of the scene.</summary>
public sealed class AccountDrivenProducts : Component
{
    private StoreProvider store = null!;
    private ProductProvider products = null!;

    public bool Initialized => store.Initialized && products.Initialized;

    /// <summary>Moves whenever there may be something else.</summary>
    public ulong Version => store.Version + products.Version;

    public bool HasAccountDrivenProduct => Initialized && FindOffer() is not null;

    /// <summary>Null if there is none, or if the player has bought it.</summary>
    public ProductData? FindOffer() => store.ProductsIn("Main", "Promo")
        .Where(id => !products.ProductPurchased(id))
        .Select(products.Lookup.GetValueOrDefault)
        .FirstOrDefault(static product => product is not null);

    protected override void OnCreated()
    {
        Finder.FindOrThrow(out store);
        Finder.FindOrThrow(out products);
    }
}
