using vrk.core.ui.space;
using vrk.engine.drawing;

namespace vantrel.match.selection;

/// <summary>The light behind something that can be chosen.</summary>
public sealed class HintGlow : Component
{
    /// <summary>How far behind it, so that it is drawn first.</summary>
    private static readonly Vector3 behind = new(0, 0, 0.05f);

    [Authored]
    private Panel panel = null!;

    public void Show(GlobalTransform place, Color color, float size)
    {
        (panel.Top, panel.Shadow) = (color, color);
        Transform.Position = place.position + Vector3.Transform(behind, place.rotation);
        Transform.Rotation = place.rotation;
        Transform.LocalScale = place.scale * size;
    }
}
