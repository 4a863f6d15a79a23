using System.Collections;
using System.Globalization;
using vantrel.notices;
using vantrel.prompts;
using vantrel.sound;
using vantrel.store.wallet;
using vrk.core.archetypes;

namespace vantrel.store.purchases;

/// <summary>
/// Gives the player gems. Where there is no shop that takes money, gems cost nothing: players are told so, and asked before.
/// </summary>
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

        var price = heap.Money.ToString("N2", CultureInfo.CurrentCulture);
        var question = new BinaryPrompt(
            L.LT("store.gems.question", price, heap.Gems), "store.gems.no", "store.gems.yes", missing > 0 ? L.LT("store.gems.missing", missing) : "store.gems.title", dismissChoice: false);
        yield return new DisplayVantrelPrompt(scope, question);

        if (!question.Result)
        {
            yield break;
        }

        var purchase = new PurchaseProduct(heapID, nameof(CurrencyTypes.RMT));
        yield return purchase;

        if (purchase.Error is { } reason)
        {
            Toaster.Refuse(reason);
            yield break;
        }

        Succeeded = true;
        CommandUtil.Execute(new PlayAudio("reward/coin"));
    }
}
