namespace vrk.core.input.contexts;

/// <summary>Raises an event for a named input, whatever context is active.</summary>
public sealed class EventOnGlobalButtonPress : RegisterGlobalInputFunction
{
    public EventOnGlobalButtonPress() => inputId = "Submit";

    [Authored]
    public SceneEvent OnPress { get; } = new();

    protected override void executeFunction() => OnPress.Invoke();
}
