using vrk.core.data;

namespace vrk.core.events;

/// <summary>Tells a row of a list when the selection of the list changes, and whether the row is the selected one now.</summary>
public class EventOnSelectedStateChange : Subscriber
{
    [Authored]
    private SelectedStateChangedEvent OnSelectionStateInParentChanged = new();

    private SelectedData<DataComposition>? selection;

    protected override void start()
    {
        base.start();
        selection = SubscriptionProvider.GetParentProvider(this).Data!.GetOne<SelectedData>();
        selection.OnSelectionChanged += onSelectionChanged;
    }

    protected override void onDestroy()
    {
        base.onDestroy();
        selection?.OnSelectionChanged -= onSelectionChanged;
    }

    private void onSelectionChanged(DataComposition? selected) => OnSelectionStateInParentChanged.Invoke(selected == Data);
}

/// <inheritdoc/>
/// <typeparam name="T">What is selected: a component of the row's data.</typeparam>
public abstract class EventOnSelectedStateChange<T> : Subscriber<T>
    where T : class
{
    [Authored]
    private SelectedStateChangedEvent OnSelectionStateInParentChanged = new();

    private SelectedData<T>? selection;

    protected override void start()
    {
        base.start();
        selection = SubscriptionProvider.GetParentProvider(this).Data!.GetOne<SelectedData<T>>();
        selection.OnSelectionChanged += onSelectionChanged;
    }

    protected override void onDestroy()
    {
        base.onDestroy();
        selection?.OnSelectionChanged -= onSelectionChanged;
    }

    private void onSelectionChanged(T? selected) =>
        OnSelectionStateInParentChanged.Invoke(EqualityComparer<T>.Default.Equals(selected, Model));
}

/// <summary>Passes on whether something is selected.</summary>
public class SelectedStateChangedEvent : SceneEvent<bool>;
