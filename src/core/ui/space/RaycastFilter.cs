using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.space;

/// <summary>Pointers meet its object only where they meet the collider there, which may be round.</summary>
public sealed class RaycastFilter : Component, IPointerFilter
{
    public bool IsHit(Vector2 point, Camera? camera) => this.GetComponentOrThrow<Collider>().Meets(ScreenPoints.RayThrough(point, camera), out _);
}
