using vrk.engine.drawing;

namespace vrk.core.ui.space;

public static class CameraUtil
{
    /// <summary>The place nearest to a point of the screen where a thing lies within the rectangle; its middle if it is too large.</summary>
    /// <param name="rect">The rectangle.</param>
    /// <param name="itemSize">The thing's size in pixels.</param>
    /// <param name="point">Where its middle is wanted.</param>
    public static Vector2 PositionWithinScreenRect(ScreenRect rect, Vector2 itemSize, Vector2 point) =>
        new(
            positionWithinBounds(point.X, itemSize.X, rect.XMin, rect.XMax),
            positionWithinBounds(point.Y, itemSize.Y, rect.YMin, rect.YMax));

    /// <summary>The same on one axis.</summary>
    public static float positionWithinBounds(float position, float size, float min, float max) =>
        min < max && size < max - min ? Math.Clamp(position, min + (size / 2), max - (size / 2)) : (min + max) / 2;

    /// <summary>Width and height of what a camera sees at a distance.</summary>
    public static Vector2 CameraSizeAtDepth(Camera camera, float z)
    {
        var height = 2 * (camera.Orthographic ? camera.Size : MathF.Tan(float.DegreesToRadians(camera.FieldOfView) / 2) * z);
        return new Vector2(height * camera.PixelRect.Width / camera.PixelRect.Height, height);
    }
}
