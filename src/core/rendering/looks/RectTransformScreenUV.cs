using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.rendering.looks;

/// <summary>Tells the shader of the picture on its object which part of the screen it covers: left, bottom, width and height, from 0 to 1.</summary>
public sealed class RectTransformScreenUV : Component
{
    [Authored]
    private string uvVectorParam = "screen";

    private Rect shown;

    protected override void OnLateFrame()
    {
        var area = ScreenPoints.AreaOf(Transform);

        if (area != shown)
        {
            shown = area;
            var screen = Engine.Current.Drawing.ScreenSize;
            this.GetComponentOrThrow<Visual>().OwnMaterial.Set(
                uvVectorParam, new Color(area.X / screen.X, area.Y / screen.Y, area.Width / screen.X, area.Height / screen.Y));
        }
    }
}
