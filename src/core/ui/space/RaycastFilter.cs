using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.ui.space;

/// <summary>Pointers meet its object only where they meet the collider there, which may be round.</summary>
public sealed class RaycastFilter : Component, IPointerFilter
{
    /// <summary>From how far before the screen its rays come, in pixels. On the screen itself they would begin within the collider.</summary>
    private const float distance = 100_000;

    public bool IsHit(Vector2 point, Camera? camera)
    {
        var ray = ScreenPoints.RayThrough(point, camera);
        ray = camera.Exists() ? ray : new Ray(ray.Origin - (ray.Direction * distance), ray.Direction);
        return this.GetComponentOrThrow<Collider>().Meets(ray, out _);
    }
}
