/*
 * Overwrites a grid's cell size, padding and spacing on creation with the entry that the base
 * class picks for this device.
 */
using vrk.engine.ui;

namespace vrk.core.platform;

public sealed class PlatformDependentGridLayoutAdjuster : PlatformDependentAdjuster<PlatformDependentGridLayoutAdjustment>;

public sealed class PlatformDependentGridLayoutAdjustment : PlatformDependentAdjustment
{
    /// <summary>
    /// Left unset in an entry, this makes cells 100 by 100, whatever the grid had.
    /// </summary>
    [Authored]
    private Vector2 cellSize = new(100);

    [Authored]
    private Edges padding;

    [Authored]
    private Vector2 spacing;

    public override void ApplyAdjustment(SceneObject target)
    {
        var layout = target.GetComponentOrThrow<GridLayout>();
        (layout.Cell, layout.Padding, layout.Spacing) = (cellSize, padding, spacing);
    }
}
