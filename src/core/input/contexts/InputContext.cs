using vrk.core.input.navigation;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Says what keys and gamepads can reach while a screen, dialog or command is in front, and what named inputs do there. Pointers reach
/// whatever they meet.
/// </summary>
public class InputContext : IInputActionExecutor
{
    private readonly Dictionary<string, SceneEvent?> actions = [];

    /// <param name="availableSelectables">All that can be selected. Whoever made the list may change it later.</param>
    /// <param name="prioritizedSelectables">What is selected first, if it can be.</param>
    /// <param name="inputActions">What named inputs do here.</param>
    /// <param name="suppressGlobalInput">Whether inputs that otherwise always work are silent.</param>
    /// <param name="useRectlessNavigation">Whether navigation compares the middles of controls only, which is quicker where there are many.</param>
    /// <param name="followsRows">Whether controls lie in rows, and navigation keeps to them.</param>
    /// <param name="layer">The highest layer with a context is the active one.</param>
    public InputContext(
        List<Selectable>? availableSelectables = null,
        List<Selectable>? prioritizedSelectables = null,
        IEnumerable<InputAction>? inputActions = null,
        bool suppressGlobalInput = false,
        bool useRectlessNavigation = false,
        bool followsRows = false,
        int layer = 0)
    {
        AvailableSelectables = availableSelectables ?? [];
        PrioritizedSelectables = prioritizedSelectables ?? [];
        SuppressGlobalInput = suppressGlobalInput;
        UseRectlessNavigation = useRectlessNavigation;
        FollowsRows = followsRows;
        Layer = layer;

        foreach (var action in inputActions ?? [])
        {
            foreach (var id in action.InputIds)
            {
                if (!actions.TryAdd(id, action.Action))
                {
                    throw new InvalidOperationException($"{this} holds more than one entry for the input {id}.");
                }
            }
        }
    }

    public List<Selectable> AvailableSelectables { get; }

    public List<Selectable> PrioritizedSelectables { get; }

    public bool SuppressGlobalInput { get; }

    /// <summary>Inputs that do only what this context does with them, if anything, while others always work.</summary>
    public string[] OwnInputs { get; init; } = [];

    public bool UseRectlessNavigation { get; }

    public bool FollowsRows { get; }

    public int Layer { get; }

    /// <summary>One that keeps the player from everything.</summary>
    public static InputContext GetBlockingInputContext() => new(suppressGlobalInput: true);

    /// <summary>Whether a named input doesn't do here what it does everywhere else.</summary>
    public bool HoldsBack(string inputId) => SuppressGlobalInput || OwnInputs.Contains(inputId);

    /// <summary>
    /// What is selected when the context becomes the active one; null if nothing can be. A field is that only if it is named: it would keep all keys from
    /// what they do elsewhere.
    /// </summary>
    public Selectable? GetInitialSelection()
    {
        var wanted = GetPrioritizedSelection();
        return wanted.Exists()
            ? wanted
            : AvailableSelectables.Find(static control =>
                control is not InputField && canBeUsed(control) && !AdvancedSelectableNavigation.IsOnlyWhenSought(control));
    }

    /// <summary>What the player most likely wants to use here; null where nothing is named, or while it can't be used.</summary>
    public Selectable? GetPrioritizedSelection()
    {
        foreach (var control in PrioritizedSelectables)
        {
            if (canBeUsed(control) && AvailableSelectables.Contains(control))
            {
                return control;
            }
        }

        return null;
    }

    /// <summary>Whether an input does anything here.</summary>
    public bool Uses(string inputId) => actions.ContainsKey(inputId);

    public void ExecuteInput(string inputId)
    {
        if (actions.TryGetValue(inputId, out var action))
        {
            (action ?? throw new InvalidOperationException($"InputContext.ExecuteInput: Input action for input {inputId} has a null action.")).Invoke();
        }
    }

    private static bool canBeUsed(Selectable control) => control.Exists() && control.IsPresent && control.IsInteractable();
}
