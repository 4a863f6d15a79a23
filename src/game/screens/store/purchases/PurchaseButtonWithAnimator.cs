namespace vantrel.store.purchases;

/// <summary>A product that is pressed on the counter. It comes to the screen's own place for what is chosen, without a prompt.</summary>
public sealed class PurchaseButtonWithAnimator : ConfirmPurchaseButton
{
    public override void OpenConfirmDialog() => Finder.FindOrThrow<ConfirmPurchaseDialog>().Activate(Data!);
}
