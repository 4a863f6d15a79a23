using vrk.core.serverData;

namespace vantrel.store.wallet;

/// <summary>Where the balances come from.</summary>
public interface IWalletSource : IAsyncData, IVersionedModel
{
    /// <summary>There is one for every currency, also for those of which the player has nothing.</summary>
    ICurrencyWallet Get(CurrencyTypes currency);
}
