namespace vantrel.store.wallet;

/// <summary>Makes the wallets that the game's source fills.</summary>
public sealed class WalletFactory : Component
{
    /// <summary>An empty one for every currency.</summary>
    public IReadOnlyDictionary<CurrencyTypes, CurrencyWallet> Create() =>
        Enum.GetValues<CurrencyTypes>().ToDictionary(currency => currency, _ => new CurrencyWallet());
}
