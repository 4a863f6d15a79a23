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

    /// <summary>What comes of a finger where it comes down.</summary>
    public enum Use
    {
        Press,

        /// <summary>It has missed a button in something larger, such as a row, and doesn't press that instead. The list can still be dragged there.</summary>
        Drag,

        /// <summary>It has missed a button of something that a press beside it would close.</summary>
        None,
    }

    /// <param name="events">What finds things on the screen.</param>
    /// <param name="place">Where the finger comes down.</param>
    /// <param name="way">From there to what is meant; none if something lies there, if nothing else is near, or if it could be one of several.</param>
    public static Use Aim(EventSystem events, Vector2 place, out Vector2 way)
    {
        way = default;
        var met = events.HitAt(place).Object;
        var behind = UiEvents.Down.FindHandler(met) is var taker && taker.Exists() ? taker : UiEvents.Click.FindHandler(met);

        var missed = !behind.Exists() ? Use.Press : fillsScreen(behind) ? Use.None : Use.Drag;

        // A list can be dragged by what lies between its rows, also beside a button that is none of them.
        var list = UiEvents.Drag.FindHandler(met);

        for (var ring = 1; ring <= rings; ring++)
        {
            Selectable? nearest = null;

            for (var turn = 0; turn < ways; turn++)
            {
                var (up, right) = MathF.SinCos(turn * MathF.Tau / ways);
                var step = reach * ScreenResolution.DPI * ring / rings * new Vector2(right, up);
                var control = findControl(events.HitAt(place + step));

                if (!control.Exists() || control.Object == behind
                    || (missed == Use.Drag && !control.Transform.IsWithin(behind!.Transform))
                    || (list.Exists() && !control.Transform.IsWithin(list.Transform)))
                {
                    continue;
                }

                if (!isHarmless(control) || (nearest.Exists() && nearest != control))
                {
                    way = default;
                    return missed;
                }

                (nearest, way) = (control, step);
            }

            if (nearest.Exists())
            {
                return Use.Press;
            }
        }

        return Use.Press;
    }

    /// <summary>What would be clicked there. In the world things have room around them.</summary>
    private static Selectable? findControl(in PointerHit hit) =>
        !hit.Camera.Exists() && UiEvents.Click.FindHandler(hit.Object) is var control && control.Exists() ? control.GetComponent<Selectable>() : null;

    private static bool isHarmless(Selectable control) => control.IsInteractable() && control is not Button { Consequence: not Consequence.None };

    private static bool fillsScreen(SceneObject thing) =>
        ScreenPoints.AreaOf(thing.Transform) is var area && area.Contains(Vector2.One) && area.Contains(Engine.Current.Host.Screen.Size - Vector2.One);
}
