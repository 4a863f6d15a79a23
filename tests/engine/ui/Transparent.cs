/*
 * A visual whose paint step leaves the painter untouched, whatever its size.
 */
using vrk.engine.drawing;

namespace vrk.engine.tests.ui;

/// <summary>Shows nothing.</summary>
public sealed class Transparent : Visual
{
    protected override void Paint(Painter painter, Vector2 size)
    {
    }
}
