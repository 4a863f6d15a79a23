/*
 * Maps each input id to a list of events, one entry per registration, so that several owners can
 * share an input. RegisterInput files an action's event under all its ids, UnregisterInput takes
 * one entry per id out again, and ExecuteInput invokes what is listed. Whether a context holds the
 * input back isn't asked here.
 */
using vrk.core.pooling;

namespace vrk.core.input.contexts;

/// <summary>Keeps what named inputs do in every context, as long as none suppresses it.</summary>
public sealed class GlobalInputDispatcher : Component, IInputActionExecutor
{
    private const string name = nameof(GlobalInputDispatcher);

    private readonly Dictionary<string, List<SceneEvent?>> actions = [];

    public void RegisterInput(InputAction inputAction)
    {
        if (inputAction is null)
        {
            throw new ArgumentNullException(nameof(inputAction), $"{name}.RegisterInput: Input action cannot be null.");
        }

        foreach (var id in inputAction.InputIds)
        {
            if (!actions.TryGetValue(id, out var list))
            {
                actions[id] = list = [];
            }

            list.Add(inputAction.Action);
        }
    }

    public void UnregisterInput(InputAction inputAction)
    {
        if (inputAction is null)
        {
            throw new ArgumentNullException(nameof(inputAction), $"{name}.UnregisterInput: Input action cannot be null.");
        }

        foreach (var id in inputAction.InputIds)
        {
            if (!actions.TryGetValue(id, out var list))
            {
                throw new InvalidOperationException($"{name}.UnregisterInput: Trying to remove an input action that does not exist");
            }

            // Takes out one entry only, so an event registered twice still runs once. The emptied
            // list stays in the dictionary, which is why Uses also looks at the count.
            list.Remove(inputAction.Action);
        }
    }

    /// <summary>Whether an input does anything here.</summary>
    public bool Uses(string inputId) => actions.TryGetValue(inputId, out var list) && list.Count > 0;

    /// <summary>Does all that is registered, in that order. Actions may come and go meanwhile.</summary>
    public void ExecuteInput(string inputId)
    {
        if (!actions.TryGetValue(inputId, out var list))
        {
            return;
        }

        // A copy, since an action may change the list, and enumerating that would then throw. What
        // is removed meanwhile still runs this time.
        using var due = PooledList<SceneEvent?>.Get();
        due.AddRange(list);

        foreach (var action in due)
        {
            if (action is null)
            {
                Log.Error($"{name}.ExecuteInput: Action list for input id {inputId} has a null action.", this);
            }
            else
            {
                action.Invoke();
            }
        }
    }
}
