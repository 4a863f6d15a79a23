namespace vrk.core.binding.lists;

/// <summary>The base of the views that show a list of data objects.</summary>
public abstract class VersionedViewOfDataCompositions : VersionedView<IVersionedList<DataComposition>>;
