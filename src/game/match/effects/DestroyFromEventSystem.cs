namespace vantrel.match.effects;

/// <summary>Lets an event end an effect.</summary>
public sealed class DestroyFromEventSystem : Component
{
    [Authored]
    private SceneObject target = null!;

    public void Event_DestroyTarget()
    {
        DetachOnDestroy.RunDestroy(Object);
        target.Destroy();
    }
}
