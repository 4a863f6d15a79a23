/*
 * Notes the time of creation and, once more than DestroyTime seconds have passed, destroys the
 * object.
 */
namespace vantrel.match.effects;

/// <summary>Ends its object after a while.</summary>
public sealed class DestroyAfter : Component
{
    /// <summary>In seconds.</summary>
    [Authored]
    public float DestroyTime = 1;

    private double start;

    protected override void OnCreated() => start = Time.Now;

    protected override void OnFrame()
    {
        if (Time.Now - start > DestroyTime && !Object.MarkedForDestruction)
        {
            // Must come first, or parts that should outlive the object would go with it.
            DetachOnDestroy.RunDestroy(Object);
            Object.Destroy();
        }
    }
}
