using System.Collections;
using vantrel.prompts;
using vantrel.sound;
using vantrel.store.wallet;
using vrk.core.archetypes;

namespace vantrel.store.purchases;

/// <summary>Sells the player gems for money.</summary>
/// <param name="heapID">The heap's.</param>
/// <param name="missing">How many are missing for something, if that leads here.</param>
/// <param name="scope">That of the question.</param>
public sealed class TakeGems(ArchetypeID heapID, int missing = 0, VantrelModalScope scope = VantrelModalScope.Scene) : Command
{
    /// <summary>Whether the player has them.</summary>
    public bool Succeeded { get; private set; }

    protected override IEnumerator execute()
    {
        if (Finder.FindOrThrow<StoreProvider>().GetGemHeap(heapID) is not { } heap)
        {
            yield break;
        }

        var isPaid = false;
        yield return Finder.FindOrThrow<VantrelIAPStoreFactory>().Store.Pay(heap, missing, scope, paid => isPaid = paid);

        if (!isPaid)
        {
            yield break;
        }

        var purchase = new PurchaseProduct(heapID, nameof(CurrencyTypes.RMT));
        yield return purchase;

        if (purchase.TellFailure())
        {
            yield break;
        }

        Succeeded = true;
        CommandUtil.Execute(new PlayAudio("reward/coin"));
    }
}
