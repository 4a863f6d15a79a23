using vantrel.platform;
using vrk.engine.ui;

namespace vantrel.collection.zoom;

/// <summary>
/// Lies over all that has come where the player pressed, until they point elsewhere: whoever presses the same place again wants back what was there,
/// however long they have looked at something else.
/// </summary>
public sealed class PressedPlace : Component
{
    protected override void OnStarted()
    {
        if (ScreenPoints.TryFind(Transform.Parent!, PlatformInput.Get().AsVector2(), camera: null, out var point))
        {
            Transform.LocalPosition = new Vector3(point, 0);
        }
    }

    protected override void OnFrame() =>
        Object.SetActive(ScreenPoints.Contains((RectTransform)Transform, PlatformInput.Get().AsVector2(), camera: null));
}
