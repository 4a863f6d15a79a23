/*
 * Keeps one dictionary of owned copies, filled by the answer to GetCollectionCount and then
 * adjusted by the change messages that the constructor listens for. Changes that come before that
 * answer are dropped, as it replaces the whole content anyway. Every new number passes through
 * store, which raises negative ones to zero and removes archetypes without copies. Readers share a
 * read-only view of the live dictionary, so they see later changes without asking again.
 */
using System.Globalization;
using vrk.core.archetypes;
using vrk.core.serverData;
using vrk.core.zarnServer.messages;

namespace vrk.core.collection;

/// <summary>Asks the game server for the numbers, and then follows what the player gets and loses.</summary>
public sealed class ZarnCollectionSource : ZarnSource<CollectionCountFound>, ICollectionSource
{
    private readonly Dictionary<ArchetypeID, CardCount> cardCounts = [];
    private readonly IReadOnlyDictionary<ArchetypeID, CardCount> readOnly;

    public ZarnCollectionSource(SessionProvider sessionProvider)
        : base(sessionProvider, hearsOfChanges: true)
    {
        // Wraps the dictionary rather than copying it, so it must be cleared and refilled, not
        // replaced.
        readOnly = cardCounts.AsReadOnly();
        sessionProvider.AddListener<ItemsAddedToCollection>(added);
        sessionProvider.AddListener<ItemsRemovedFromCollection>(removed);
        sessionProvider.AddListener<ItemsRemovedFromCollectionById>(removed);
        sessionProvider.AddListener<ProductsFulfilled>(fulfilled);
        sessionProvider.AddListener<ProductsOpened>(opened);
    }

    public IReadOnlyDictionary<ArchetypeID, CardCount> CardCounts =>
        Initialized ? readOnly : throw new InvalidOperationException("Not initialized");

    protected override void ask() => sessionProvider.WriteSimpleMessage("GetCollectionCount");

    protected override void take(CollectionCountFound answer)
    {
        // A further answer while loaded is ignored, and the numbers as adjusted so far stay.
        if (Initialized)
        {
            return;
        }

        cardCounts.Clear();

        foreach (var found in answer.collectionCountList)
        {
            if (found.archetypeID is { } id)
            {
                store(id, found.tradable, found.nontradable);
            }
        }
    }

    protected override void forget() => cardCounts.Clear();

    private void added(ItemsAddedToCollection message) => change(message.Items, 1);

    private void removed(ItemsRemovedFromCollection message) => change(message.Items, -1);

    private void fulfilled(ProductsFulfilled message) => change(message.Items, 1);

    private void opened(ProductsOpened message)
    {
        // Only an explicit false keeps the products; where the message says nothing, they count as
        // used up.
        if (message.GetDecrementItemCount())
        {
            change(message.Products, -1);
        }

        change(message.Items, 1);
    }

    private void removed(ItemsRemovedFromCollectionById message)
    {
        if (!Initialized)
        {
            return;
        }

        markDirty();

        foreach (var lost in message.Items)
        {
            if (lost.archetypeID is { } id)
            {
                // An archetype without an entry starts at zero and zero, so a loss of it goes
                // negative and is reported in store.
                var owned = cardCounts.GetValueOrDefault(id);
                store(id, owned.Tradable - lost.tradable, owned.Nontradable - lost.nontradable);
            }
        }
    }

    private void change(Item[] items, int amount)
    {
        if (!Initialized)
        {
            return;
        }

        markDirty();

        foreach (var item in items)
        {
            if (item.ArchetypeID is { } id)
            {
                var count = cardCounts.GetValueOrDefault(id);
                // This changes a copy of the struct, so store must follow. With 2 tradable and 1
                // nontradable, losing a nontradable copy stores 2 and 0.
                count.SetCountByTradable(item.IsTradable, count.GetCountByTradable(item.IsTradable) + amount);
                store(id, count.Tradable, count.Nontradable);
            }
        }
    }

    private void store(ArchetypeID id, int tradable, int nontradable)
    {
        // Each half is limited by itself: 3 and -1 become 3 and 0, a total of 3 and not 2.
        var count = new CardCount(atLeastNone(id, isTradable: true, tradable), atLeastNone(id, isTradable: false, nontradable));

        // Keeps the promise of ICollectionSource that only owned archetypes are listed.
        if (count.Total == 0)
        {
            cardCounts.Remove(id);
        }
        else
        {
            cardCounts[id] = count;
        }
    }

    /// <summary>Nobody owns fewer than none: such a number shows that client and server have lost each other.</summary>
    private int atLeastNone(ArchetypeID id, bool isTradable, int count)
    {
        if (count >= 0)
        {
            return count;
        }

        var value = count.ToString(CultureInfo.InvariantCulture);
        Log.Error($"Collection negative: {id}, Count.{(isTradable ? "Tradable" : "Nontradable")} = {value}");

        // The server can be told only over a running session; otherwise the local log entry is all
        // that remains.
        if (sessionProvider.Initialized)
        {
            sessionProvider.Write(new LogClientError("CollectionError", "Collection count is negative.", new Dictionary<string, string>
            {
                ["ArchetypeID"] = id.ToString(),
                ["IsTradable"] = isTradable.ToString(),
                ["Value"] = value,
            }));
        }

        return 0;
    }
}
