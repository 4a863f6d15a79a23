using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>Something under a pointer. The default value stands for nothing.</summary>
/// <param name="Object">What the pointer meets.</param>
/// <param name="Camera">Through which it is seen; null for what lies on the screen itself.</param>
/// <param name="ScreenPoint">In pixels from the lower left corner.</param>
/// <param name="WorldPoint">The same point in the world.</param>
/// <param name="Distance">From the camera; 0 on the screen.</param>
public readonly record struct PointerHit(SceneObject? Object, Camera? Camera, Vector2 ScreenPoint, Vector3 WorldPoint, float Distance);
