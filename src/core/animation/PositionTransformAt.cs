namespace vrk.core.animation;

/// <summary>Lets clips and events put something in its place.</summary>
public sealed class PositionTransformAt : Component
{
    [Authored]
    private Transform targetObject = null!;

    /// <summary>In the world.</summary>
    [Authored]
    private Vector3 targetPosition;

    [Authored]
    private Quaternion targetRotation = Quaternion.Identity;

    [Authored]
    private Vector3 targetScale = Vector3.One;

    public void PostionTransform()
    {
        targetObject.Position = targetPosition;
        targetObject.LocalRotation = targetRotation;
        targetObject.LocalScale = targetScale;
    }
}
