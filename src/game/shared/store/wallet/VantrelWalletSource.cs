using vantrel.store.wallet.messages;
using vrk.core.serverData;

namespace vantrel.store.wallet;

/// <summary>Asks the game server for the balances, and then follows their changes.</summary>
public sealed class VantrelWalletSource : ZarnSource<CurrentWallet>, IWalletSource
{
    private readonly IReadOnlyDictionary<CurrencyTypes, CurrencyWallet> wallets;

    public VantrelWalletSource(SessionProvider sessionProvider, WalletFactory factory)
        : base(sessionProvider, hearsOfChanges: true)
    {
        wallets = factory.Create();
        sessionProvider.AddListener<CurrencyChanged>(changed);
    }

    public ICurrencyWallet Get(CurrencyTypes currency) => wallets[currency];

    protected override void ask() => sessionProvider.WriteSimpleMessage("GetWallet");

    protected override void take(CurrentWallet answer) => set(answer.Balances);

    protected override void forget()
    {
        foreach (var wallet in wallets.Values)
        {
            wallet.Value = 0;
        }
    }

    private void changed(CurrencyChanged message)
    {
        // The answer that is still to come has it as well.
        if (Initialized)
        {
            set(message.Balances);
            markDirty();
        }
    }

    /// <summary>A newer server may know currencies that this game has no use for.</summary>
    private void set(Dictionary<int, int> balances)
    {
        foreach (var (currency, balance) in balances)
        {
            if (wallets.TryGetValue((CurrencyTypes)currency, out var wallet))
            {
                wallet.Value = balance;
            }
        }
    }
}
