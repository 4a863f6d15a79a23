namespace vrk.core.containers;

/// <summary>
/// A list that changes whenever one of its items does. Every read of the version asks all items, so it is for short lists.
/// </summary>
public sealed class DeepVersionedList<T>(IEnumerable<T>? items = null) : VersionedList<T>(items, isPlain: false)
    where T : IVersionedModel
{
    /// <summary>Makes up for items that have left, since the version must never fall.</summary>
    private ulong localVersion;

    public override ulong Version => base.Version + localVersion + collectionVersion;

    private ulong collectionVersion
    {
        get
        {
            var sum = 0ul;

            foreach (var item in this)
            {
                sum += item.Version;
            }

            return sum;
        }
    }

    public override bool Remove(T item)
    {
        ArgumentNullException.ThrowIfNull(item);
        var before = collectionVersion;
        var removed = base.Remove(item);
        makeUpFor(before);
        return removed;
    }

    public override void RemoveAt(int index)
    {
        var before = collectionVersion;
        base.RemoveAt(index);
        makeUpFor(before);
    }

    public override void Clear()
    {
        var before = collectionVersion;
        base.Clear();
        makeUpFor(before);
    }

    public override void Set(IList<T>? contents)
    {
        var before = collectionVersion;
        base.Set(contents);
        makeUpFor(before);
    }

    public override void Set(IEnumerable<T>? contents)
    {
        var before = collectionVersion;
        base.Set(contents);
        makeUpFor(before);
    }

    private protected override void setItem(int index, T value)
    {
        var before = collectionVersion;
        base.setItem(index, value);
        makeUpFor(before);
    }

    private void makeUpFor(ulong before)
    {
        var after = collectionVersion;
        localVersion += before > after ? before - after : 0;
    }
}
