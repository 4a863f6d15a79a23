namespace vrk.core.animation.parameters;

/// <summary>Sets a bool of an animator when this object appears.</summary>
public sealed class SetAnimatorBoolOnEnable() : ParameterSetter("")
{
    [Authored]
    private bool valueToSet;

    protected override void OnEnabled() => set(valueToSet);
}
