namespace vrk.core.ui.space;

public static class RayUtil
{
    /// <summary>
    /// Adds an object and all that it is seen in, the nearest first: its ancestors, and for a camera whose picture another
    /// view shows that view.
    /// </summary>
    public static void GetVisualHierarchy(Transform? transform, List<Transform> hierarchy)
    {
        while (transform.Exists())
        {
            hierarchy.Add(transform);
            var camera = transform.GetComponent<IMousethroughCamera>();
            transform = camera.Exists() ? camera.VirtualParent : transform.Parent;
        }
    }
}
