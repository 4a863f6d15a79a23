using vrk.core.pooling;
using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>A layout that is worked out when somebody reads it, once for all changes since the last time.</summary>
public abstract class OnDemandLayout : VersionedModel, ILayout
{
    private readonly List<LocalTransform> places = [];
    private readonly ReadOnlyList<LocalTransform> transforms;
    private ulong? calculatedVersion;
    private Bounds filled;

    protected OnDemandLayout() => transforms = new ReadOnlyList<LocalTransform>(places);

    public override ulong Version => base.Version + Items.Version;

    public VersionedList<Bounds> Items { get; } = [];

    public ReadOnlyList<LocalTransform> Transforms
    {
        get
        {
            update();
            return transforms;
        }
    }

    public void SetItems(IList<Bounds>? items) => Items.Set(items);

    public void SetItems(IList<MonoBounds?>? items)
    {
        using var boxes = PooledList<Bounds>.Get();

        for (var i = 0; i < items?.Count; i++)
        {
            boxes.Add(items[i]);
        }

        Items.Set((IList<Bounds>)boxes);
    }

    public void ClearItems() => Items.Clear();

    public Bounds GetEncapsulatingBounds()
    {
        update();
        return filled;
    }

    /// <summary>Works out where the items go.</summary>
    /// <param name="places">Empty; takes a place for each item, in order.</param>
    /// <returns>The box that they fill.</returns>
    protected abstract Bounds recalculate(List<LocalTransform> places);

    /// <summary>A place where things keep their size and don't turn.</summary>
    protected static LocalTransform at(Vector3 position) => LocalTransform.IdentityTransform with { position = position };

    private void update()
    {
        var version = Version;

        if (calculatedVersion != version)
        {
            calculatedVersion = version;
            places.Clear();
            filled = recalculate(places);
        }
    }
}
