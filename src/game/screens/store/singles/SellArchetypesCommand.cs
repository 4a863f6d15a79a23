using vantrel.store.purchases;
using vantrel.store.singles.messages;
using vrk.core.archetypes;
using vrk.core.collection;

namespace vantrel.store.singles;

/// <summary>Sells single cards for shards. It is over when the cards leave the collection.</summary>
public sealed class SellArchetypesCommand(Dictionary<ArchetypeID, int> cards)
    : TransactionRequest<ItemsRemovedFromCollection, ArchetypesSellFailure>(TransactionType.SellArchetype)
{
    protected override void sendRequest() => Session.Write(new SellArchetypes { Archetypes = cards });

    protected override string getErrorMessage(ArchetypesSellFailure message) => message.Error.DisplayText;
}
