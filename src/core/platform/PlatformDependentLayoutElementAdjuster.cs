/*
 * Overwrites what an object asks of the layout around it with the entry that the base class picks
 * for this device.
 */
using vrk.engine.ui;

namespace vrk.core.platform;

public sealed class PlatformDependentLayoutElementAdjuster : PlatformDependentAdjuster<PlatformDependentLayoutElementAdjustment>;

/// <summary>What is −1 is left to the object's contents.</summary>
public sealed class PlatformDependentLayoutElementAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private bool ignoreLayout;

    /// <summary>
    /// Starts at −1 because every field is written: an untouched 0 would set a size of its own.
    /// </summary>
    [Authored]
    private float minWidth = -1;

    [Authored]
    private float minHeight = -1;

    [Authored]
    private float preferredWidth = -1;

    [Authored]
    private float preferredHeight = -1;

    [Authored]
    private float flexibleWidth = -1;

    [Authored]
    private float flexibleHeight = -1;

    public override void ApplyAdjustment(SceneObject target)
    {
        // The object needs its LayoutItem beforehand, as none is added here and a missing one
        // throws.
        var item = target.GetComponentOrThrow<LayoutItem>();
        item.Ignore = ignoreLayout;
        (item.MinWidth, item.MinHeight) = (minWidth, minHeight);
        (item.PreferredWidth, item.PreferredHeight) = (preferredWidth, preferredHeight);
        (item.FlexibleWidth, item.FlexibleHeight) = (flexibleWidth, flexibleHeight);
    }
}
