using vrk.engine.drawing;

namespace vrk.core.ui.viewports;

/// <summary>Lets the camera on its object be seen through a <see cref="VersionedViewport"/>, and nowhere else.</summary>
public class VersionedViewportCamera : MousethroughCamera
{
    /// <summary>The window that shows it; null if none does.</summary>
    public VersionedViewport? Viewport { get; private set; }

    protected override Transform? virtualParent => Viewport.Exists() ? Viewport.Transform : null;

    protected override void OnCreated()
    {
        base.OnCreated();
        Camera.Enabled = Viewport.Exists();
    }

    internal void Show(VersionedViewport? window, Image? pane)
    {
        Viewport = window;
        Camera.Target = pane.Exists() ? pane.Picture : null;
        Camera.View = pane;
        Camera.Enabled = pane.Exists();
    }
}
