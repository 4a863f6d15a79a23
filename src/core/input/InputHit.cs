using vrk.engine.drawing;

namespace vrk.core.input;

/// <summary>What lies under a point of the screen.</summary>
/// <param name="Camera">The camera through which it was met.</param>
/// <param name="Hit">Where it was met.</param>
/// <param name="Transforms">The object and all that it is seen in, the nearest first.</param>
public readonly record struct InputHit(Camera? Camera, ColliderHit Hit, IReadOnlyList<Transform> Transforms)
{
    public bool Contains(Transform transform) => Transforms.Contains(transform);
}
