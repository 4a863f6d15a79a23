using vrk.core.video;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>
/// Knows what somebody means whose finger comes down just beside a control: players don't see what lies under their fingertip, and it is larger than many
/// buttons on a small screen. What costs something has to be met.
/// </summary>
internal static class Fingertip
{
    /// <summary>How far beside a control it may come down, in inches.</summary>
    private const float reach = 0.1f;

    private const int rings = 4;
    private const int ways = 8;

    /// <returns>
    /// The way from there to what is meant. None if something lies there that answers, if nothing else is near, or if it could be one of several.
    /// </returns>
    public static Vector2 FindWay(EventSystem events, Vector2 place)
    {
        var met = events.HitAt(place).Object;

        if (UiEvents.Down.FindHandler(met).Exists() || UiEvents.Click.FindHandler(met).Exists())
        {
            return default;
        }

        // A list can be dragged by what lies between its rows, also beside a button that is none of them.
        var list = UiEvents.Drag.FindHandler(met);

        for (var ring = 1; ring <= rings; ring++)
        {
            var (nearest, way) = (default(SceneObject), default(Vector2));

            for (var turn = 0; turn < ways; turn++)
            {
                var (up, right) = MathF.SinCos(turn * MathF.Tau / ways);
                var step = reach * ScreenResolution.DPI * ring / rings * new Vector2(right, up);
                var control = findControl(events.HitAt(place + step));

                if (!control.Exists() || (list.Exists() && UiEvents.Drag.FindHandler(control) != list))
                {
                    continue;
                }

                if (nearest.Exists() && nearest != control)
                {
                    return default;
                }

                (nearest, way) = (control, step);
            }

            if (nearest.Exists())
            {
                return way;
            }
        }

        return default;
    }

    /// <summary>What would be clicked there and nobody minds if it is. In the world things have room around them.</summary>
    private static SceneObject? findControl(in PointerHit hit)
    {
        var control = hit.Camera.Exists() ? null : UiEvents.Click.FindHandler(hit.Object);
        return control.Exists() && control.TryGetComponent<Selectable>(out var selectable) && selectable.IsInteractable()
            && selectable is not Button { Consequence: not Consequence.None } ? control : null;
    }
}
