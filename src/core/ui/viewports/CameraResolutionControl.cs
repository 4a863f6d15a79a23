using vrk.engine.drawing;

namespace vrk.core.ui.viewports;

/// <summary>Keeps the picture of the camera on its object between 16:10 and 16:9. What is left of other screens stays black.</summary>
public sealed class CameraResolutionControl : Component
{
    private const float MinWidth = 16f / 10;
    private const float MaxWidth = 16f / 9;

    private float lastRatio;

    protected override void OnFrame()
    {
        var screen = Engine.Current.Drawing.ScreenSize;
        var ratio = screen.X / screen.Y;

        if (ratio != lastRatio)
        {
            lastRatio = ratio;
            var width = MathF.Min(1, MaxWidth / ratio);
            var height = MathF.Min(1, ratio / MinWidth);
            this.GetComponentOrThrow<Camera>().Viewport = new Rect((1 - width) / 2, (1 - height) / 2, width, height);
        }
    }
}
