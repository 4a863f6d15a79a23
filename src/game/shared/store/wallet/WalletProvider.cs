using vrk.core.data;
using vrk.core.serverData;

namespace vantrel.store.wallet;

/// <summary>What the player can pay with. A service of the scene, whose version rises with every change of a balance.</summary>
[LoadedAtSignIn]
public sealed class WalletProvider : DataProvider, IAsyncData, IConnectedService
{
    private IWalletSource? source;

    public override bool Initialized => source is { Initialized: true };

    public override ulong Version => base.Version + Versions.Of(source);

    public static WalletProvider Find() => Finder.FindOrThrow<WalletProvider>();

    void IConnectedService.Connect(SessionProvider session) => SetSource(new VantrelWalletSource(session, Finder.FindOrThrow<WalletFactory>()));

    public void SetSource(IWalletSource newSource) => source = newSource;

    public void Request() => source?.Request();

    /// <summary>Fails until the balances are loaded.</summary>
    public ICurrencyWallet Get(CurrencyTypes currency) =>
        source is { Initialized: true } ? source.Get(currency) : throw new InvalidOperationException("WalletProvider not initialized.");
}
