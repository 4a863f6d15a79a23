using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.ui.pictures;

/// <summary>Gives a piece the colour of its data.</summary>
public sealed class BasicRenderColorRenderer : Subscriber<BasicRenderColorData>
{
    [Authored]
    private Visual colorRenderer = null!;

    protected override void modelChanged() => colorRenderer.Tint = Model!.RenderColor;
}
