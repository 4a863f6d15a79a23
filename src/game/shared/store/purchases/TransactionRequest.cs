using System.Collections;
using vantrel.commands;

namespace vantrel.store.purchases;

/// <summary>A request with which the player gives or gets something. It waits until no other of its type runs.</summary>
public abstract class TransactionRequest<TSuccessMessage, TErrorMessage>(TransactionType type) : ErrorableRequest<TSuccessMessage, TErrorMessage>
    where TSuccessMessage : VRKEvent
    where TErrorMessage : VRKEvent
{
    public TransactionType TransactionType => type;

    protected sealed override IEnumerator execute() => base.execute().AsTransaction(type);
}
