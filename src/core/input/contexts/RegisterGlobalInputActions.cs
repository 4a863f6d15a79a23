using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Has named inputs do something in every context while it is enabled, also when another event system takes over.</summary>
public sealed class RegisterGlobalInputActions : Component
{
    [Authored]
    private InputAction[] inputActions = [];

    /// <summary>Where they are registered.</summary>
    private GlobalInputDispatcher? dispatcher;

    /// <summary>In the first frame, when the event system is there that a scene brings with it.</summary>
    protected override void OnFrame()
    {
        var events = EventSystem.Current;

        if (dispatcher.Exists() || !events.Exists())
        {
            return;
        }

        dispatcher = events.GetComponentOrThrow<GlobalInputDispatcher>();

        foreach (var action in inputActions)
        {
            dispatcher.RegisterInput(action);
        }
    }

    protected override void OnDisabled()
    {
        if (dispatcher.Exists())
        {
            foreach (var action in inputActions)
            {
                dispatcher.UnregisterInput(action);
            }
        }

        dispatcher = null;
    }
}
