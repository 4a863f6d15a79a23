using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>Lets pointers meet only a part of its object and of what is below it.</summary>
public interface IPointerFilter
{
    /// <param name="point">In pixels from the lower left corner of the screen.</param>
    /// <param name="camera">Through which the object is seen; null for what lies on the screen itself.</param>
    bool IsHit(Vector2 point, Camera? camera);
}
