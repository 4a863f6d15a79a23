/*
 * Ties a component's enabled time to one registration with the global dispatcher. Enabling starts
 * register, which hooks execute to a new event under inputId. When that input fires, execute asks
 * canExecuteFunction and runs either executeFunction and onSuccess, or onFailure alone.
 */
using System.Collections;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>Does something at a named input, in every context, from a frame after it was enabled.</summary>
public abstract class RegisterGlobalInputFunction : Component
{
    [Authored]
    protected string inputId = "";

    private InputAction? registeredAction;
    private GlobalInputDispatcher? dispatcher;

    protected override void OnEnabled() => StartTask(register());

    protected override void OnDisabled()
    {
        // Drops a registration that still waits for its frame, so that none follows after
        // disabling.
        StopTasks();

        if (registeredAction is not null && dispatcher.Exists())
        {
            dispatcher.UnregisterInput(registeredAction);
        }

        registeredAction = null;
    }

    protected virtual bool canExecuteFunction() => true;

    protected abstract void executeFunction();

    protected virtual void onSuccess()
    {
    }

    protected virtual void onFailure()
    {
    }

    private IEnumerator register()
    {
        yield return null;
        var action = new InputAction { InputId = inputId, Action = new SceneEvent() };
        action.Action.AddListener(execute);
        dispatcher = EventSystem.Current!.GetComponentOrThrow<GlobalInputDispatcher>();
        dispatcher.RegisterInput(action);
        // Set last, so that OnDisabled only takes back what was registered; the dispatcher throws
        // for an id it never had.
        registeredAction = action;
    }

    private void execute()
    {
        if (canExecuteFunction())
        {
            executeFunction();
            onSuccess();
        }
        else
        {
            onFailure();
        }
    }
}
