namespace vantrel.tournaments;

/// <summary>What waits for the player, in a list for each owner. What is told twice is there once, as it was told last.</summary>
/// <param name="idOf">Says which items of a list are the same.</param>
internal sealed class PendingLists<TOwner, TItem, TID>(Func<TItem, TID> idOf)
    where TOwner : notnull
    where TID : IEquatable<TID>
{
    private readonly Dictionary<TOwner, List<TItem>> lists = [];

    public IReadOnlyList<TItem> this[TOwner owner] => lists.GetValueOrDefault(owner) ?? [];

    public void Add(TOwner owner, TItem item)
    {
        Remove(owner, idOf(item));

        if (!lists.TryGetValue(owner, out var list))
        {
            lists[owner] = list = [];
        }

        list.Add(item);
    }

    public void Remove(TOwner owner, TID id) => lists.GetValueOrDefault(owner)?.RemoveAll(item => idOf(item).Equals(id));

    public void Clear() => lists.Clear();
}
