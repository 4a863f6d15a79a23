using vrk.core.pooling;

namespace vrk.core.ui.space;

/// <summary>Tells what is under the mouse.</summary>
public static class MouseManager
{
    /// <summary>The foremost object there and all that it is seen in, the nearest first; empty if there is none.</summary>
    public static Transform[] VisualHierarchy
    {
        get
        {
            using var hierarchy = PooledList<Transform>.Get();

            if (RayUtil.GetSingleHitInAllCameras(Engine.Current.Input.Mouse.Position)?.Object is var target && target.Exists())
            {
                RayUtil.GetVisualHierarchy(target.Transform, hierarchy);
            }

            return [.. hierarchy];
        }
    }
}
