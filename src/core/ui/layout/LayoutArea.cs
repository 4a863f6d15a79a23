using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>
/// Lays things out in its object's space, by a layout of its own to which it hands on its settings. What room they take is
/// told by the <see cref="LayoutBounds"/> beside it.
/// </summary>
public abstract class LayoutArea : Component, IVersionedModel
{
    public LayoutBounds Bounds { get; private set; } = null!;

    public ulong Version => layout.Version;

    /// <inheritdoc cref="ILayout.Items"/>
    public VersionedList<Bounds> Items => layout.Items;

    /// <inheritdoc cref="ILayout.Transforms"/>
    public ReadOnlyList<LocalTransform> Transforms => layout.Transforms;

    protected abstract ILayout layout { get; }

    public ILayout GetLayout() => layout;

    /// <inheritdoc cref="ILayout.SetItems(IList{Bounds})"/>
    public void SetItems(IList<Bounds>? items) => layout.SetItems(items);

    /// <inheritdoc cref="ILayout.SetItems(IList{MonoBounds})"/>
    public void SetItems(IList<MonoBounds?>? items) => layout.SetItems(items);

    public void ClearItems() => layout.ClearItems();

    protected override void OnCreated()
    {
        if (Object.GetComponent<LayoutArea>() != this)
        {
            Log.Error("Multiple LayoutArea attached!", this);
        }

        Bounds = Object.GetComponent<LayoutBounds>() is var found && found.Exists() ? found : addBounds();
        Bounds.Layout = layout;
    }

    private LayoutBounds addBounds()
    {
        var other = Object.GetComponent<MonoBounds>();

        if (other.Exists())
        {
            Log.Warning($"{GetType().Name}:{Name} is incompatible with {other.GetType().Name}. Replace with LayoutBounds.", this);
            other.Destroy();
        }
        else
        {
            Log.Warning($"{GetType().Name}:{Name} now requires LayoutBounds.", this);
        }

        return Object.AddComponent<LayoutBounds>();
    }
}
