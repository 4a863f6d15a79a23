using vantrel.platform;
using vrk.engine.ui;

namespace vantrel.collection.zoom;

/// <summary>
/// Lies over all that has come where the player pressed, until they point elsewhere: whoever presses the same place again wants back what was there,
/// however long they have looked at something else.
/// </summary>
public sealed class PressedPlace : Component
{
    /// <summary>Where the mouse was. A finger that was lifted points nowhere, and leaves it there.</summary>
    private Vector2 mouse;

    protected override void OnStarted()
    {
        mouse = Engine.Current.Input.Mouse.Position;

        if (ScreenPoints.TryFind(Transform.Parent!, PlatformInput.Get().AsVector2(), camera: null, out var point))
        {
            Transform.LocalPosition = new Vector3(point, 0);
        }
    }

    protected override void OnFrame()
    {
        var point = PlatformInput.Get().AsVector2();
        Object.SetActive(point == mouse || ScreenPoints.Contains((RectTransform)Transform, point, camera: null));
    }
}
