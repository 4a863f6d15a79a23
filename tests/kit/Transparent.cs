/*
 * Overrides Paint with an empty body, so the component draws nothing.
 */
using vrk.engine.drawing;

namespace vrk.testing;

/// <summary>Shows nothing.</summary>
public sealed class Transparent : Visual
{
    protected override void Paint(Painter painter, Vector2 size)
    {
    }
}
