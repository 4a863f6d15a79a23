using vantrel.data;
using vrk.core.binding.lists;

namespace vantrel.ui.lists;

/// <summary>Shows the list that belongs to its data, with the <see cref="ProviderInstantiator"/> on its object.</summary>
public class BasicDataListArea : VersionedSubscriber<BasicDataList>
{
    private ProviderInstantiator instantiator = null!;

    protected override void start() => instantiator = this.GetComponentOrThrow<ProviderInstantiator>();

    protected override void dirtyUpdate() => instantiator.Model = Model!.DataList;
}
