namespace vantrel.data;

/// <summary>The tint in which something is shown.</summary>
public sealed class BasicRenderColorData(Color renderColor) : DataComponent
{
    public Color RenderColor => renderColor;
}
