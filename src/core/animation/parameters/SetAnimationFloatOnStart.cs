/*
 * Writes newValue through the base class as the object starts.
 */
namespace vrk.core.animation.parameters;

public sealed class SetAnimationFloatOnStart() : ParameterSetter("floatName")
{
    [Authored]
    private float newValue = 1;

    protected override void OnStarted() => set(newValue);
}
