namespace vrk.core.animation.parameters;

/// <summary>Pulls a trigger of its animator as the object comes.</summary>
public sealed class TriggerOnAwake() : ParameterSetter("")
{
    protected override void OnCreated() => trigger();
}
