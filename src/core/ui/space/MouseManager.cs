using vrk.core.pooling;
using vrk.engine.ui;

namespace vrk.core.ui.space;

/// <summary>Tells what is under the mouse.</summary>
public static class MouseManager
{
    /// <summary>The foremost object there and all that it is seen in, the nearest first; empty if there is none.</summary>
    public static Transform[] VisualHierarchy
    {
        get
        {
            var events = EventSystem.Current;
            using var hits = PooledList<PointerHit>.Get();
            using var hierarchy = PooledList<Transform>.Get();

            if (events.Exists())
            {
                events.Cast(Engine.Current.Input.Mouse.Position, hits);
            }

            if (hits.Count > 0 && hits[0].Object is var target && target.Exists())
            {
                RayUtil.GetVisualHierarchy(target.Transform, hierarchy);
            }

            return [.. hierarchy];
        }
    }
}
