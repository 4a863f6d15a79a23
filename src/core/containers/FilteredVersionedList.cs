using vrk.core.pooling;

namespace vrk.core.containers;

/// <summary>
/// The filtered and sorted image of another list. It is brought up to date when it is read, and only after the list or
/// one of the callbacks changed. The version rises with every change of the list, also where the filter hides it.
/// </summary>
public class FilteredVersionedList<T> : ReadOnlyVersionedList<T>
{
    private readonly IVersionedList<T> unfilteredList;
    private readonly VersionedList<T> result;
    private Action? preFilter;
    private Predicate<T>? filter;
    private Comparison<T>? sort;
    private bool dirty;
    private ulong cachedSourceVersion;
    private ulong localVersion;
    private ulong cachedUnfilteredVersion;

    public FilteredVersionedList(IVersionedList<T> unfilteredList)
        : this(unfilteredList, new VersionedList<T>())
    {
    }

    private FilteredVersionedList(IVersionedList<T> unfilteredList, VersionedList<T> result)
        : base(result)
    {
        this.unfilteredList = unfilteredList;
        this.result = result;
    }

    public override ulong Version
    {
        get
        {
            // Read first: it refreshes, which moves the other two. None of the three ever falls.
            var resultVersion = base.Version;
            return resultVersion + cachedUnfilteredVersion + localVersion;
        }
    }

    /// <summary>Runs once before each filtering; not without a filter.</summary>
    public Action? PreFilter
    {
        set => replace(ref preFilter, value);
    }

    /// <summary>Keeps the items for which it answers true.</summary>
    public Predicate<T>? Filter
    {
        set => replace(ref filter, value);
    }

    public Comparison<T>? Sort
    {
        set => replace(ref sort, value);
    }

    protected override void updateItems()
    {
        if (unfilteredList.Version == cachedUnfilteredVersion && result.Version == cachedSourceVersion && !dirty)
        {
            return;
        }

        using (var items = PooledList<T>.Get())
        {
            collect(items);
            result.Set(items);
        }

        cachedUnfilteredVersion = unfilteredList.Version;
        cachedSourceVersion = result.Version;

        if (dirty)
        {
            localVersion++;
            dirty = false;
        }
    }

    private void collect(List<T> items)
    {
        if (filter is null)
        {
            items.AddRange(unfilteredList);
        }
        else
        {
            preFilter?.Invoke();

            for (int i = 0, count = unfilteredList.Count; i < count; i++)
            {
                var item = unfilteredList[i];

                if (filter(item))
                {
                    items.Add(item);
                }
            }
        }

        if (sort is not null)
        {
            items.Sort(sort);
        }
    }

    private void replace<TCallback>(ref TCallback? current, TCallback? value)
        where TCallback : Delegate
    {
        if (!Equals(current, value))
        {
            current = value;
            dirty = true;
        }
    }
}
