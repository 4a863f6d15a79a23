/*
 * Keeps the first shortfall found among the chosen currencies, and both the check and the price
 * information read it. It is worked out again when the buy-in data changes or the wallet has
 * another version than the one last seen.
 */
using vantrel.store.validators;
using vantrel.store.wallet;
using vantrel.tournaments.data;
using vrk.core.ui;

namespace vantrel.tournaments.entry;

/// <summary>Whether the player has what an entry costs in each of some currencies.</summary>
public sealed class AffordableTournamentValidator : Subscriber<TournamentBuyInData>, ISelectableValidatorWithTooltip, IPriceValidator
{
    private static readonly LocalizableText tooFew = new("tournament.error.insufficient_funds");

    [Authored]
    private CurrencyTypes[] currencies = [];

    [Authored]
    private string alternativeEntryMethod = "";

    private WalletProvider walletProvider = null!;
    private ulong cachedWalletVersion;

    public LocalizableText? DisabledTooltip => tooFew;

    public bool Validate => Shortfall.Amount == 0;

    public Shortfall Shortfall { get; private set; }

    public bool enabled => Enabled;

    protected override void start() => walletProvider = WalletProvider.Find();

    protected override void modelChanged() => compute();

    protected override void update()
    {
        // Compares versions on each update, so the fees are gone through only after a change in
        // the wallet.
        if (walletProvider.Version != cachedWalletVersion)
        {
            cachedWalletVersion = walletProvider.Version;
            compute();
        }
    }

    private void compute()
    {
        // Cleared first, because the loop looks further only while the amount is 0; an old
        // shortfall would otherwise stay.
        Shortfall = default;

        foreach (var currency in currencies)
        {
            // The order of the currencies decides: if two fall short, the first is kept. Those
            // without a fee are passed over.
            if (Shortfall.Amount == 0 && Model?.FeesOf(alternativeEntryMethod) is { } fees && fees.TryGetValue(currency, out var fee))
            {
                Shortfall = Shortfall.Of(currency, fee);
            }
        }
    }
}
