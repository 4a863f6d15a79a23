namespace vrk.core.rendering.animators.modules;

/// <summary>
/// Puts its root between where the item was, where it is wanted, and where the clips have the root. They fade the two weights:
/// the root's own place has the rest.
/// </summary>
public abstract class BlendRootModule() : RenderRootModule(128)
{
    /// <summary>Keeps the sum of both weights within 1.</summary>
    protected static void Normalize(ref float start, ref float end)
    {
        var sum = start + end;

        if (sum > 1)
        {
            (start, end) = (start / sum, end / sum);
        }
    }
}
