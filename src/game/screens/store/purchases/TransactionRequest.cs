using System.Collections;
using vantrel.commands;
using vantrel.input;

namespace vantrel.store.purchases;

/// <summary>A request with which the player gives or gets something. It waits until no other of its type runs.</summary>
public abstract class TransactionRequest<TSuccessMessage, TErrorMessage>(TransactionType type) : ErrorableRequest<TSuccessMessage, TErrorMessage>
    where TSuccessMessage : VRKEvent
    where TErrorMessage : VRKEvent
{
    public TransactionType TransactionType => type;

    protected sealed override IEnumerator execute() => base.execute().AsTransaction(type);

    /// <summary>The player feels that something is theirs now.</summary>
    protected override void requestComplete()
    {
        // It may count all the same, and whoever tried again would pay twice. Once they have signed in again they see what they have.
        if (IsUnanswered)
        {
            Session.Terminate(ZarnSession.DisconnectReasons.Timeout);
        }

        if (type == TransactionType.PurchaseProduct && Response is not null && Finder.TryFind(out GamepadRumbleController? motors))
        {
            motors.RumbleOverTime(motors.SmallRumble, motors.ShortRumble);
        }
    }
}
