using vantrel.data;
using vrk.core.data;

namespace vantrel.ui.lists;

/// <summary>Shows the list that belongs to its data, with the view of lists on its object: a <c>ScrollGrid</c> or a <c>ProviderInstantiator</c>.</summary>
public sealed class BasicDataListArea : VersionedSubscriber<DataListLookup>
{
    private IView<IVersionedList<DataComposition>> view = null!;

    protected override void start() => view = this.GetMonoInterfaceOrThrow<IView<IVersionedList<DataComposition>>>();

    protected override void dirtyUpdate() => view.Model = Model!.DataList;
}
