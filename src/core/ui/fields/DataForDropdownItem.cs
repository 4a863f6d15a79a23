using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>
/// Shows more of an option than its name. It belongs on the row of a drop-down with <see cref="DataForDropdown{T}"/>, beside a
/// <see cref="SubscriptionProvider"/>, which gets the data of the row's element.
/// </summary>
public abstract class DataForDropdownItem<T> : Component
{
    protected override void OnStarted()
    {
        var row = this.GetComponentOrThrow<SubscriptionProvider>();
        var list = Object.GetComponentInParents<SubscriptionProvider>(includeSelf: false);
        row.Data = getDataComposition(list!.Data!.GetOne<ListLookup<T>>().List[this.GetComponentOrThrow<DropDownItem>().Index]);
    }

    protected abstract DataComposition getDataComposition(T element);
}
