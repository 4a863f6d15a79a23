using vrk.core.ui.space;
using vrk.engine.drawing;

namespace vantrel.match.hints;

/// <summary>The light behind something that can be chosen.</summary>
public sealed class HintGlow : Component
{
    /// <summary>How far behind it, so that it is drawn first.</summary>
    private static readonly Vector3 behind = new(0, 0, 0.05f);

    /// <summary>White: it is tinted with what it tells.</summary>
    [Authored]
    private Still light = null!;

    public void Show(GlobalTransform place, Color color, float size)
    {
        light.Tint = color;
        Transform.Position = place.position + Vector3.Transform(behind, place.rotation);
        Transform.Rotation = place.rotation;
        Transform.LocalScale = place.scale * size;
    }
}
