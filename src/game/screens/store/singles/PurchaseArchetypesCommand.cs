/*
 * Sends the card counts it was given as a PurchaseArchetypes message, in a transaction of the
 * PurchaseArchetype type; a failure's own text becomes the error message.
 */
using vantrel.store.purchases;
using vantrel.store.singles.messages;
using vrk.core.archetypes;

namespace vantrel.store.singles;

/// <summary>Buys single cards for shards.</summary>
public sealed class PurchaseArchetypesCommand(Dictionary<ArchetypeID, int> cards)
    : TransactionRequest<ArchetypesPurchased, ArchetypesPurchaseFailure>(TransactionType.PurchaseArchetype)
{
    protected override void sendRequest() => Session.Write(new PurchaseArchetypes { Archetypes = cards });

    protected override string getErrorMessage(ArchetypesPurchaseFailure message) => message.Error.DisplayText;
}
