using System.Diagnostics;
using vrk.core.ui.space;
using vrk.engine.drawing;

namespace vrk.core.diagnostics;

/// <summary>Lines for an editor of scenes. The game shows none: the compiler leaves the calls out.</summary>
public static class GizmosUtil
{
    public const int DEFAULT_CIRCLE_RESOLUTION = 32;

    private const string editor = "SCENE_EDITOR";

    [Conditional(editor)]
    public static void DrawWireCube(IVRKElement element, Color? color = null)
    {
    }

    [Conditional(editor)]
    public static void DrawWireCube(Transform transform, Vector3 size, Color color)
    {
    }

    [Conditional(editor)]
    public static void DrawWireCube(Transform transform, Vector3 size, Vector3 offset, Color color)
    {
    }

    [Conditional(editor)]
    public static void DrawWireCube(GlobalTransform transform, Vector3 size, Vector3 offset, Color color)
    {
    }

    [Conditional(editor)]
    public static void DrawWireCircle(Vector3 center, Vector3 axis, float radius, int resolution = DEFAULT_CIRCLE_RESOLUTION)
    {
    }

    [Conditional(editor)]
    public static void DrawScreenRect(Camera camera, ScreenRect rect, Color? color = null)
    {
    }
}
