using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Raises an event for a named input, unless the player is writing.</summary>
public sealed class EventOnButtonPress : Component
{
    [Authored]
    private bool onDown;

    [Authored]
    private bool onRelease = true;

    [Authored]
    private string actionName = "Submit";

    private bool wasHeld;

    private bool isReady;

    [Authored]
    public SceneEvent OnPress { get; } = new();

    /// <summary>What is held already was meant for something else, and so is its end.</summary>
    protected override void OnEnabled() => (wasHeld, isReady) = (false, false);

    protected override void OnFrame()
    {
        var isHeld = !EventSystem.Current.GetSelected<InputField>().Exists() && Engine.Current.Input[actionName].Value >= 0.5f;
        isReady |= !isHeld;

        if (isReady && isHeld != wasHeld)
        {
            wasHeld = isHeld;

            if (isHeld ? onDown : onRelease)
            {
                OnPress.Invoke();
            }
        }
    }
}
