using vrk.core.ui;

namespace vantrel.store.validators;

/// <summary>Keeps all buttons that buy from being used while a purchase runs.</summary>
public sealed class PurchaseReadyValidator : Component, ISelectableValidator
{
    private static readonly PerGame<Purchase> running = new(() => new Purchase());

    public bool Validate => !running.Value.IsInProgress;

    public bool enabled => Enabled;

    /// <summary>Whoever says that a purchase runs has to say that it is over, however it ends.</summary>
    public static void SetPurchaseInProgress(bool isInProgress) => running.Value.IsInProgress = isInProgress;

    private sealed class Purchase
    {
        public bool IsInProgress { get; set; }
    }
}
