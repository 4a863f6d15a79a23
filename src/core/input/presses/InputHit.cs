using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.input.presses;

/// <summary>What lies under a point of the screen.</summary>
/// <param name="Hit">The foremost object and where it was met.</param>
/// <param name="Transforms">That object and all that it is seen in, the nearest first. Some may be gone by now.</param>
public readonly record struct InputHit(PointerHit Hit, IReadOnlyList<Transform> Transforms)
{
    /// <summary>Through which it is seen; null for what lies on the screen itself.</summary>
    public Camera? Camera => Hit.Camera;

    public bool Contains(Transform transform) => Transforms.Contains(transform);

    public bool Equals(InputHit other) => Hit == other.Hit && HasSame(other.Transforms);

    public override int GetHashCode() => Hit.GetHashCode();

    internal bool HasSame(IReadOnlyList<Transform> transforms)
    {
        var isSame = Transforms.Count == transforms.Count;

        for (var i = 0; isSame && i < transforms.Count; i++)
        {
            isSame = Transforms[i] == transforms[i];
        }

        return isSame;
    }
}
