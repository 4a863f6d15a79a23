/*
 * Notes count and value of the extras when it starts, and on Sell goes ahead only if both are
 * still the same. The sale runs as a coroutine that waits for SellArchetypesCommand and, unless
 * that failed, plays a sound and tells what was sold.
 */
using System.Collections;
using vantrel.notices;
using vantrel.sound;

namespace vantrel.store.singles;

/// <summary>Sells all cards that the player has too many of, as they were when the player was asked.</summary>
public sealed class SellAllButton : Component
{
    private (int Count, int Value) agreed;

    public void Sell() => CommandUtil.Execute(sell());

    protected override void OnStarted() => agreed = offer(Finder.FindOrThrow<SellAllDataProvider>());

    private static (int Count, int Value) offer(SellAllDataProvider extras) => (extras.Count, extras.Value);

    private IEnumerator sell()
    {
        var extras = Finder.FindOrThrow<SellAllDataProvider>();

        if (offer(extras) != agreed)
        {
            Toaster.Refuse("store.newprice");
            yield break;
        }

        // Formatted before the sale, because the extras shrink once the cards have left the
        // collection.
        var (count, value) = (L.Amount(extras.Count), L.Amount(extras.Value));
        var sale = new SellArchetypesCommand(extras.Extras.ToDictionary(static extra => extra.Card.ArchetypeID, static extra => extra.Count));
        yield return sale;

        if (!sale.TellFailure())
        {
            CommandUtil.Execute(new PlayAudio("reward/coin"));
            Toaster.Tell(L.LT("collection.extras.sold", count, value));
        }
    }
}
