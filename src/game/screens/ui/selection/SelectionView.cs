using vrk.core.data;

namespace vantrel.ui.selection;

/// <summary>The base of what shows whether its row is the selected one of the list around it.</summary>
/// <typeparam name="T">Which selection of the list it is.</typeparam>
public abstract class SelectionView<T> : Subscriber
    where T : SelectedData<DataComposition>
{
    private SubscriptionProvider list = null!;
    private DataComposition? listData;
    private T? selection;
    private bool? cachedSelected;

    /// <summary>What was hidden has forgotten how it looked.</summary>
    protected override void onEnable() => cachedSelected = null;

    protected override void start() => list = SubscriptionProvider.GetParentProvider(this);

    protected override void update()
    {
        if (list.Data != listData)
        {
            listData = list.Data;
            selection = listData?.TryGetOne<T>();
        }

        var isSelected = Data is not null && selection?.Selected == Data;

        if (isSelected != cachedSelected)
        {
            cachedSelected = isSelected;
            show(isSelected);
        }
    }

    /// <summary>Called at first, and whenever that changes.</summary>
    protected abstract void show(bool isSelected);
}
