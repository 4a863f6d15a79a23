using System.Collections;
using vantrel.commands;
using vantrel.store.validators;

namespace vantrel.store.purchases;

/// <summary>Buys something while all buttons that buy are off, and tells the player why if it is refused.</summary>
public sealed class RunPurchase(ErrorableRequest purchase) : Command
{
    public bool Succeeded { get; private set; }

    protected override IEnumerator execute()
    {
        PurchaseReadyValidator.SetPurchaseInProgress(true);

        try
        {
            yield return purchase;
        }
        finally
        {
            PurchaseReadyValidator.SetPurchaseInProgress(false);
        }

        Succeeded = !purchase.TellFailure();
    }
}
