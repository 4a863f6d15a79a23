using vantrel.store.purchases;
using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Keeps all buttons that buy or sell from being used while a purchase or a sale runs: whoever presses again pays again.</summary>
public sealed class PurchaseReadyValidator : Component, ISelectableValidator
{
    private static readonly PerGame<Purchase> running = new(() => new Purchase());

    /// <summary>Whether none runs.</summary>
    public static bool IsReady => !running.Value.IsInProgress && !(Finder.TryFind(out TransactionMutex? transactions) && transactions.IsTrading);

    public bool Validate => IsReady;

    public bool enabled => Enabled;

    /// <summary>Whoever says that a purchase runs has to say that it is over, however it ends.</summary>
    public static void SetPurchaseInProgress(bool isInProgress) => running.Value.IsInProgress = isInProgress;

    private sealed class Purchase
    {
        public bool IsInProgress { get; set; }
    }
}
