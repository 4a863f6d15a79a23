/*
 * Places and scales an object relative to its parent, by the entry picked for this device.
 */
namespace vrk.core.platform;

public sealed class PlatformDependentTransformAdjuster : PlatformDependentAdjuster<PlatformDependentTransformAdjustment>;

public sealed class PlatformDependentTransformAdjustment : PlatformDependentAdjustment
{
    [Authored]
    private Vector3 position;

    /// <summary>
    /// Untouched, it resets the object to its unscaled size.
    /// </summary>
    [Authored]
    private Vector3 scale = Vector3.One;

    public override void ApplyAdjustment(SceneObject target) => (target.Transform.LocalPosition, target.Transform.LocalScale) = (position, scale);
}
