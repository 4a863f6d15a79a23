namespace vrk.core.binding.lists;

/// <summary>A list of its own, with a copy of the items that it is made from.</summary>
public class ListData<T>(IEnumerable<T> items) : ListLookup<T>
{
    private readonly VersionedList<T> versionedList = new(items);

    public override ulong Version => base.Version + versionedList.Version;

    public void SetData(IEnumerable<T> data) => versionedList.Set(data);

    public override DataComponent Clone() => new ListData<T>(versionedList);

    protected override IList<T> list() => versionedList;
}
