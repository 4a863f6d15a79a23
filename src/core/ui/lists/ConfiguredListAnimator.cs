using vrk.core.ui.space;

namespace vrk.core.ui.lists;

/// <summary>
/// The base of what shows the <see cref="ItemList"/> on its object item by item, where an <see cref="ILayoutConfiguration"/> there places them.
/// </summary>
public abstract class ConfiguredListAnimator : Component
{
    private bool started;

    protected ItemList list { get; private set; } = null!;

    protected IItemProvider provider { get; private set; } = null!;

    protected ILayoutConfiguration configuration { get; private set; } = null!;

    /// <summary>Null if everything is to be seen.</summary>
    protected VisibleArea? visibleArea { get; private set; }

    protected sealed override void OnCreated()
    {
        list = this.GetComponentOrThrow<ItemList>();
        provider = this.GetMonoInterfaceOrThrow<IItemProvider>();
        configuration = this.GetMonoInterfaceOrThrow<ILayoutConfiguration>();
        awake();
    }

    protected sealed override void OnStarted()
    {
        started = true;
        start();
    }

    protected override void OnEnabled()
    {
        visibleArea = GetComponent<VisibleArea>();

        if (visibleArea.Exists())
        {
            visibleArea.OnVisibleAreaChanged.AddListener(refresh);
        }

        if (started)
        {
            refresh();
        }
    }

    protected override void OnDisabled()
    {
        if (visibleArea.Exists())
        {
            visibleArea.OnVisibleAreaChanged.RemoveListener(refresh);
        }

        visibleArea = null;
    }

    protected sealed override void OnFrame() => refresh();

    protected virtual void awake()
    {
    }

    protected virtual void start()
    {
    }

    /// <summary>Called in each frame, and when another part is to be seen. The layout knows the items by then.</summary>
    protected abstract void updateAnimation();

    private void refresh()
    {
        configuration.UpdateLayoutConfiguration();
        updateAnimation();
    }
}
