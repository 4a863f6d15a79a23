using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.ui.viewports;

/// <summary>Shows a part of something large in the <see cref="VersionedViewport"/> on its object, as sharp as the screen allows.</summary>
public sealed class ViewportScroll : Component
{
    private readonly ScrollViewportModel model = new();

    /// <summary>What is seen: it is taken to before the camera.</summary>
    [Authored]
    private MonoBounds? scrollContents;

    [Authored]
    private Alignment scrollAnchor = Alignment.Top | Alignment.Left;

    [Authored]
    private float scrollContentsZ = 5;

    private VersionedViewport viewport = null!;
    private ulong cachedVersion;
    private bool resamplePixelsPerMeter = true;
    private float cachedScreenHeight;

    /// <inheritdoc cref="ScrollViewportModel.Scroll"/>
    [Authored]
    public Vector2 Scroll { get; set; }

    public Vector2 ContentsSize => updated().ContentsBounds.Size.ToV2();

    /// <inheritdoc cref="ScrollViewportModel.ViewportSize"/>
    public Vector2 ViewportSize => updated().ViewportSize;

    /// <summary>The window looks larger or smaller than before. A new size of the screen is seen without that.</summary>
    public void ResamplePixelsPerMeter() => resamplePixelsPerMeter = true;

    protected override void OnCreated() => viewport = this.GetComponentOrThrow<VersionedViewport>();

    protected override void OnFrame()
    {
        var screenHeight = Engine.Current.Drawing.ScreenSize.Y;

        // A window that has no size yet is looked at again once it has one.
        if ((resamplePixelsPerMeter || screenHeight != cachedScreenHeight) && viewport.Size is { X: > 0, Y: > 0 })
        {
            (resamplePixelsPerMeter, cachedScreenHeight) = (false, screenHeight);
            var seen = ScreenPoints.AreaOf(Transform);
            viewport.PixelsPerMeter = seen.Width > seen.Height ? seen.Width / viewport.Size.X : seen.Height / viewport.Size.Y;
        }

        var version = updated().Version;
        var camera = viewport.Camera;

        if (version != cachedVersion && scrollContents.Exists() && camera.Exists())
        {
            cachedVersion = version;

            if (scrollContents.Transform.Parent != camera.Transform)
            {
                scrollContents.Transform.SetParent(camera.Transform, keepWorldPose: false);
                LocalTransform.IdentityTransform.ApplyToTransform(scrollContents.Transform);
            }

            scrollContents.Transform.LocalPosition = model.ContentsPosition;
        }
    }

    private ScrollViewportModel updated()
    {
        var camera = viewport.Camera;
        model.ContentsAnchor = scrollAnchor;
        model.ContentsBounds = scrollContents;
        model.ContentsZ = scrollContentsZ;
        model.Scroll = Scroll;
        model.ViewportSize = camera.Exists() ? CameraUtil.CameraSizeAtDepth(camera.Camera, scrollContentsZ) : default;
        return model;
    }
}
