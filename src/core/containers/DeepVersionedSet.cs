namespace vrk.core.containers;

/// <summary>
/// A set that changes whenever one of its members does. Every read of the version asks all members, so it is for small sets.
/// </summary>
public sealed class DeepVersionedSet<T>(IEqualityComparer<T>? comparer = null) : VersionedSet<T>(comparer)
    where T : IVersionedModel
{
    /// <summary>Makes up for members that have left, since the version must never fall.</summary>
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

    public override void Clear()
    {
        var before = collectionVersion;
        base.Clear();
        makeUpFor(before);
    }

    public override bool Set(IEnumerable<T> members)
    {
        var before = collectionVersion;
        var changed = base.Set(members);
        makeUpFor(before);
        return changed;
    }

    public override void ExceptWith(IEnumerable<T> other)
    {
        var before = collectionVersion;
        base.ExceptWith(other);
        makeUpFor(before);
    }

    public override void IntersectWith(IEnumerable<T> other)
    {
        var before = collectionVersion;
        base.IntersectWith(other);
        makeUpFor(before);
    }

    private void makeUpFor(ulong before)
    {
        var after = collectionVersion;
        localVersion += before > after ? before - after : 0;
    }
}
