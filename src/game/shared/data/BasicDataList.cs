using System.Globalization;

namespace vantrel.data;

/// <summary>Data objects in a list of their own.</summary>
public sealed class BasicDataList : DataListLookup
{
    private readonly VersionedList<DataComposition> list = new();

    public BasicDataList()
    {
    }

    public BasicDataList(IEnumerable<DataComposition> items) => list.Set(items);

    public override VersionedList<DataComposition> DataList => list;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{GetType().Name} ({list.Count})");
}
