using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>Tells which data the player has selected.</summary>
public static class SelectionExtentions
{
    /// <summary>The provider of the view in which the selected control is; null if there is none.</summary>
    public static SubscriptionProvider? GetSelectedProvider(this EventSystem eventSystem)
    {
        var selected = eventSystem.Selected;
        return selected.Exists() ? selected.GetComponentInParents<SubscriptionProvider>() : null;
    }

    public static DataComposition? GetSelectedData(this EventSystem eventSystem)
    {
        var provider = eventSystem.GetSelectedProvider();
        return provider.Exists() ? provider.Data : null;
    }

    /// <summary>The first T of that data; null if there is none.</summary>
    public static T? GetSelectedData<T>(this EventSystem eventSystem)
        where T : class => eventSystem.GetSelectedData()?.TryGetOne<T>();
}
