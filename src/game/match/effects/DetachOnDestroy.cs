using vrk.core.pooling;

namespace vantrel.match.effects;

/// <summary>Marks what outlives the effect that it belongs to, such as smoke. It has to see to its own end.</summary>
public sealed class DetachOnDestroy : Component
{
    /// <summary>Sets all that is to outlive an object free, before the object is destroyed.</summary>
    public static void RunDestroy(SceneObject parent)
    {
        using var parts = PooledList<DetachOnDestroy>.Get();
        parent.GetComponentsInChildren<DetachOnDestroy>(parts);

        foreach (var part in parts)
        {
            part.Destroying();
        }
    }

    public void Destroying() => Transform.SetParent(null);
}
