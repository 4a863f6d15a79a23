namespace vrk.core.animation.parameters;

/// <summary>Sets a bool of an animator when this object goes.</summary>
public sealed class SetAnimatorBoolOnDisable() : ParameterSetter("")
{
    [Authored]
    private bool valueToSet;

    protected override void OnDisabled() => set(valueToSet);
}
