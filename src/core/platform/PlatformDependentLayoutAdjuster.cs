/*
 * Overwrites the padding and spacing of a row or column with the entry that the base class picks
 * for this device.
 */
using vrk.engine.ui;

namespace vrk.core.platform;

/// <summary>For a row or a column.</summary>
public sealed class PlatformDependentLayoutAdjuster : PlatformDependentAdjuster<PlatformDependentLayoutAdjustment>;

public sealed class PlatformDependentLayoutAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private Edges padding;

    [Authored]
    private float spacing;

    public override void ApplyAdjustment(SceneObject target)
    {
        // The layout must sit on the same object; without it this throws.
        var layout = target.GetComponentOrThrow<LinearLayout>();
        (layout.Padding, layout.Spacing) = (padding, spacing);
    }
}
