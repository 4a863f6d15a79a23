namespace vrk.core.data.composition;

/// <summary>The data objects that belong to another one.</summary>
public abstract class DataListLookup : DataComponent, IVersionedModel
{
    public abstract IVersionedList<DataComposition> DataList { get; }

    public ulong Version => DataList.Version;
}
