using vrk.core.ui.space;

namespace vrk.core.ui.layout;

/// <summary>The room that the things in a <see cref="LayoutArea"/> on the same object take.</summary>
public sealed class LayoutBounds : MonoBounds
{
    /// <summary>Set by the area.</summary>
    public ILayout? Layout { get; set; }

    public override Bounds Bounds => Layout?.GetEncapsulatingBounds() ?? default;
}
