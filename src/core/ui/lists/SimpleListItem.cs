namespace vrk.core.ui.lists;

/// <summary>Shows a data object, or that of a component, with the views that subscribe to the provider on the same object.</summary>
public class SimpleListItem : Component, IListItem
{
    /// <summary>Shows while the player is on the item.</summary>
    [Authored]
    private SceneObject? mark;

    public object? Data
    {
        get => provider.Data;
        set => provider.Data = value as DataComposition ?? (DataComponent?)value;
    }

    public bool Selected
    {
        get;
        set
        {
            field = value;

            if (mark.Exists())
            {
                mark.SetActive(value);
            }
        }
    }

    public int Index { get; set; }

    private SubscriptionProvider provider => this.GetComponentOrThrow<SubscriptionProvider>();
}
