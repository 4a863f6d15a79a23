namespace vrk.core.binding.circuits;

/// <summary>Tells how long the list in its data is, whenever the list has changed.</summary>
public class ReportDataListSize : VersionedSubscriber<DataListLookup>
{
    [Authored("dataListSize")]
    public KorrinEventInt Output_DataListSize { get; } = new();

    protected override void dirtyUpdate() => Output_DataListSize.Invoke(Model!.DataList.Count);
}
