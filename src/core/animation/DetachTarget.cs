namespace vrk.core.animation;

/// <summary>Lets clips set things free, which stay where they are when this object goes.</summary>
public sealed class DetachTarget : Component
{
    [Authored]
    private SceneObject?[] targets = [];

    /// <summary>Whether the first of them goes with this object all the same.</summary>
    [Authored]
    private bool destroyWithSelf;

    public void Detach() => DetachIndex(0);

    public void DetachIndex(int index)
    {
        if (index >= targets.Length)
        {
            Log.Warning($"No detach target defined for {Name} at index {index}", this);
        }
        else if (targets[index] is var target && target.Exists())
        {
            target.SetActive(true);
            target.Transform.SetParent(null);
        }
    }

    protected override void OnDestroyed()
    {
        if (destroyWithSelf && targets is [var target, ..] && target.Exists())
        {
            target.Destroy();
        }
    }
}
