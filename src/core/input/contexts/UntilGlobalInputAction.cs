/*
 * Registers a temporary action with the global dispatcher, once there is an event system that has
 * one, and ends when the action's listener has set a flag that is checked each frame.
 */
using System.Collections;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Waits for any of some named inputs, whatever context is active.</summary>
public class UntilGlobalInputAction(string inputId, params string[] additionalInputIds) : Command
{
    private readonly InputAction action = new() { InputId = inputId, AdditionalInputIds = additionalInputIds, Action = new SceneEvent() };

    protected override IEnumerator execute()
    {
        var hasFired = false;
        action.Action!.AddListener(() => hasFired = true);
        GlobalInputDispatcher? dispatcher;

        while (!EventSystem.Current.Exists() || !EventSystem.Current.Object.TryGetComponent(out dispatcher))
        {
            yield return null;
        }

        dispatcher.RegisterInput(action);

        // The finally part also runs if the enumerator is disposed while it waits, so the
        // registration doesn't outlive the command.
        try
        {
            while (!hasFired)
            {
                yield return null;
            }
        }
        finally
        {
            if (dispatcher.Exists())
            {
                dispatcher.UnregisterInput(action);
            }

            action.Action.RemoveAllListeners();
        }
    }
}
