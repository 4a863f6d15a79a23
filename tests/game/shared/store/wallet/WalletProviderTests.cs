/*
 * Follows a player's balances through two kinds of message: one that brings the whole wallet and
 * one that brings changes. The wallet provider gets its source first, then the session connects
 * and the request goes out, after which the test plays the server.
 */
using vantrel.store.wallet;
using vrk.testing;

namespace vantrel.tests.store.wallet;

public sealed class WalletProviderTests
{
    [Fact]
    public void Balances_FollowTheServer()
    {
        using var game = new HeadlessGame();
        var session = game.AddService<FakeSession>();
        var wallets = game.AddService<WalletProvider>();
        wallets.SetSource(new VantrelWalletSource(session, game.AddService<WalletFactory>()));
        session.Connect();
        wallets.Request();

        session.Receive("""{"name":"CurrencyChanged","value":{"balances":{"400390":50}}}""");
        // A change that comes before the whole wallet doesn't make one, so reading a balance still
        // throws.
        Assert.Throws<InvalidOperationException>(() => wallets.Get(CurrencyTypes.VantrelBux));

        session.Receive("""{"name":"CurrentWallet","value":{"balances":{"400390":1000,"-605044899":3,"7":1}}}""");
        // A currency that the wallet doesn't list reads as 0.
        Assert.Equal((1000, 3, 0), (valueOf(CurrencyTypes.VantrelBux), valueOf(CurrencyTypes.TicketCurrency), valueOf(CurrencyTypes.RealCurrency)));

        var version = wallets.Version;
        session.Receive("""{"name":"CurrencyChanged","value":{"balances":{"400390":0,"2012906479":20}}}""");
        // A change carries new totals, not differences: 1000 becomes 0, and the 3 that wasn't
        // mentioned stays.
        Assert.Equal((0, 3, 20), (valueOf(CurrencyTypes.VantrelBux), valueOf(CurrencyTypes.TicketCurrency), valueOf(CurrencyTypes.RealCurrency)));
        Assert.True(wallets.Version > version);

        int valueOf(CurrencyTypes currency) => wallets.Get(currency).GetValue();
    }
}
