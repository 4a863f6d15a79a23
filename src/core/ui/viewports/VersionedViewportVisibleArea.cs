/*
 * Sets the area, each frame and on recalculation, to what the window's camera sees at the object's
 * depth, or to the default bounds while no window shows it.
 */
using vrk.core.ui.lists;
using vrk.core.ui.space;

namespace vrk.core.ui.viewports;

/// <summary>What a window shows of its object, which lies before the window's camera.</summary>
public sealed class VersionedViewportVisibleArea : VisibleArea
{
    private VersionedViewportCamera? vcam;

    protected override void OnFrame() => Area = visible();

    protected override void recalculate() => Area = visible();

    private Bounds visible()
    {
        vcam = vcam.Exists() ? vcam : Object.GetComponentInParents<VersionedViewportCamera>();

        if (!vcam.Exists() || !vcam.Viewport.Exists())
        {
            return default;
        }

        var place = Transform.LocalPosition;
        // Relative to the object: if it lies at x = 3, the middle of the view is at -3.
        return Bounds.FromSize(new Vector3(-place.X, -place.Y, 0), CameraUtil.CameraSizeAtDepth(vcam.Camera, place.Z).ToV3());
    }
}
