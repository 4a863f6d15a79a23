using vantrel.store.wallet;
using vantrel.tournaments.data;
using vrk.core.ui;

namespace vantrel.tournaments.entry;

/// <summary>Whether the player has what an entry costs in each of some currencies.</summary>
public sealed class AffordableTournamentValidator : Subscriber<TournamentBuyInData>, ISelectableValidatorWithTooltip
{
    private static readonly LocalizableText tooFew = new("tournament.error.insufficient_funds");

    [Authored]
    private CurrencyTypes[] currencies = [];

    [Authored]
    private string alternativeEntryMethod = "";

    private WalletProvider walletProvider = null!;
    private ulong cachedWalletVersion;

    public LocalizableText? DisabledTooltip => tooFew;

    public bool Validate { get; private set; } = true;

    public bool enabled => Enabled;

    protected override void start() => walletProvider = WalletProvider.Find();

    protected override void modelChanged() => compute();

    protected override void update()
    {
        if (walletProvider.Version != cachedWalletVersion)
        {
            cachedWalletVersion = walletProvider.Version;
            compute();
        }
    }

    private void compute() => Validate = !walletProvider.Initialized || Model?.FeesOf(alternativeEntryMethod) is not { } fees
        || Array.TrueForAll(currencies, currency => !fees.TryGetValue(currency, out var fee) || walletProvider.Get(currency).GetValue() >= fee);
}
