namespace vrk.core.animation.parameters;

/// <summary>Lets events that carry a value hand it to a parameter of an animator.</summary>
public sealed class TriggerOnEvent() : ParameterSetter("")
{
    public void SetTrigger() => trigger();

    /// <param name="value">"true", in any letters; everything else is false.</param>
    public void SetBool(string value) => set(value.Equals("true", StringComparison.OrdinalIgnoreCase));

    public void SetInt(int value) => set((float)value);

    public void SetFloat(float value) => set(value);
}
