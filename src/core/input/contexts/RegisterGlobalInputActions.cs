using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Has named inputs do something in every context while it is enabled.</summary>
public sealed class RegisterGlobalInputActions : Component
{
    [Authored]
    private InputAction[] inputActions = [];

    private bool isRegistered;

    /// <summary>In the first frame, when the event system is there that a scene brings with it.</summary>
    protected override void OnFrame()
    {
        var events = EventSystem.Current;

        if (isRegistered || !events.Exists())
        {
            return;
        }

        var dispatcher = events.GetComponentOrThrow<GlobalInputDispatcher>();
        isRegistered = true;

        foreach (var action in inputActions)
        {
            dispatcher.RegisterInput(action);
        }
    }

    protected override void OnDisabled()
    {
        var events = EventSystem.Current;

        if (isRegistered && events.Exists())
        {
            var dispatcher = events.GetComponentOrThrow<GlobalInputDispatcher>();

            foreach (var action in inputActions)
            {
                dispatcher.UnregisterInput(action);
            }
        }

        isRegistered = false;
    }
}
