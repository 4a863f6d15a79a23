using System.Runtime.CompilerServices;
using vrk.core.input.contexts;
using vrk.core.input.navigation;
using vrk.core.pooling;
using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>
/// The game's input module. What it does is put together from the parts beside it, which it finds by name; it then hands the named inputs
/// of the frame to the <see cref="GlobalInputDispatcher"/> and to the active context. There is one module for pointers and one for keys and
/// gamepads: the device that the player used last brings its own forward.
/// </summary>
public sealed class CompositeInputModule : InputModule
{
    /// <summary>The module that was the current one when its event system went.</summary>
    private static readonly PerGame<StrongBox<string>> persistedIdentifier = new(static () => new(""), outlivesRestart: true);

    private readonly List<ILockInputProcessing> locks = [];

    [Authored]
    private string activationStrategy = "";

    [Authored]
    private string initialSelectionStrategy = "";

    [Authored]
    private string navigationStrategy = "";

    [Authored]
    private string eventDispatchStrategy = "";

    /// <summary>Whether something stays selected while this is the current module. If not, only what <see cref="Selectable.KeepsKeys"/> does.</summary>
    [Authored]
    private bool allowPersistentSelection = true;

    /// <summary>By which it is the current one again after a restart, if it was before.</summary>
    [Authored]
    private string persistenceIdentifier = "";

    [Authored]
    private string typeIdentifier = "";

    private InputDetector detector = null!;
    private IModuleActivationStrategy activation = null!;
    private ISelectOnActivationStrategy initialSelection = null!;
    private ISelectionNavigationStrategy navigation = null!;
    private IEventDispatchStrategy dispatch = null!;
    private GlobalInputDispatcher? globalInputs;
    private InputContextManager? contexts;
    private bool wasLocked;

    /// <summary>What was selected when the player went on with another device.</summary>
    private SceneObject? lastSelection;

    public bool AllowPersistentSelection => allowPersistentSelection;

    public string TypeIdentifier => typeIdentifier;

    /// <summary>Whether anything keeps the player from using anything.</summary>
    public bool IsLocked => locks.Exists(static each => each.IsInputLocked);

    private InputContext? activeContext => contexts.Exists() ? contexts.ActiveContext : null;

    public void RegisterInputProcessingLock(ILockInputProcessing inputLock)
    {
        if (locks.Contains(inputLock))
        {
            Log.Error("Tried to register an already registered input processing lock to a composite input module.", this);
        }
        else
        {
            locks.Add(inputLock);
        }
    }

    public void UnregisterInputProcessingLock(ILockInputProcessing inputLock)
    {
        if (!locks.Remove(inputLock))
        {
            Log.Error("Tried to unregister an unregistered input processing lock from a composite input module.", this);
        }
    }

    public override string ToString() =>
        $"{nameof(CompositeInputModule)}\n\tActivation: {activationStrategy}\n\tInitial Selection: {initialSelectionStrategy}"
            + $"\n\tNavigation: {navigationStrategy}\n\tEvent Dispatch: {eventDispatchStrategy}";

    protected override void OnCreated()
    {
        detector = this.GetComponentOrThrow<InputDetector>();
        activation = find<IModuleActivationStrategy>(activationStrategy);
        initialSelection = find<ISelectOnActivationStrategy>(initialSelectionStrategy);
        navigation = find<ISelectionNavigationStrategy>(navigationStrategy);
        dispatch = find<IEventDispatchStrategy>(eventDispatchStrategy);
        Object.GetComponents(locks);
        globalInputs = GetComponent<GlobalInputDispatcher>();
        contexts = GetComponent<InputContextManager>();
    }

    protected override bool ShouldActivate() =>
        activation.ShouldModuleActivate(detector)
        || (persistenceIdentifier.Length > 0 && persistenceIdentifier == persistedIdentifier.Value.Value);

    protected override void Activate()
    {
        persistedIdentifier.Value.Value = "";
        var events = EventSystem;
        var before = events.Selected;
        events.ShowsFocus = allowPersistentSelection;
        events.SelectIfAllowed(initialSelection.GetSelection(lastSelection));
        activation.Activated();

        // What the player has pressed is lost where it would use something that they can't see is selected.
        if (!allowPersistentSelection || (before.Exists() && before == events.Selected))
        {
            Process();
        }
        else if (!isOnlyChoice(events.Selected))
        {
            navigation.WaitForRest();
        }
        else if (!IsLocked)
        {
            navigate();
        }
    }

    protected override void Deactivate()
    {
        persistedIdentifier.Value.Value = persistenceIdentifier;
        letGo();
        activation.Deactivated();
        dispatch.ExitAll();
    }

    protected override void Process()
    {
        if (IsLocked)
        {
            if (!wasLocked)
            {
                dispatch.ExitAll();
            }

            wasLocked = true;
            return;
        }

        wasLocked = false;
        var events = EventSystem;
        UiEvents.WhileSelected.Send(events.Selected, PlainEvent);

        if (!(events.SendsNavigation && navigate()) && !dispatch.DispatchEvents(detector, events))
        {
            execute(globalInputs, contexts);
            execute(activeContext);
        }

        if (!allowPersistentSelection)
        {
            letGo();
        }
    }

    /// <summary>The part with the name; failing that, the first that is for any.</summary>
    private T find<T>(string name)
        where T : class, ISearchableStrategy
    {
        using var all = PooledList<T>.Get();
        Object.GetComponents(all);
        T? found = null;

        foreach (var strategy in all)
        {
            if (strategy.StrategyName == name)
            {
                if (found.Exists() && found.StrategyName != "Any")
                {
                    Log.Error($"Multiple strategies of type {name} exist!", this);
                }

                found = strategy;
            }
            else if (strategy.StrategyName == "Any" && !found.Exists())
            {
                found = strategy;
            }
        }

        if (!found.Exists())
        {
            Log.Error($"Unable to find strategy for {name}", this);
        }

        return found!;
    }

    /// <summary>Selects nothing, unless what is selected is for keys whatever the player uses. Whoever comes back to keys goes on from there.</summary>
    private void letGo()
    {
        var selected = EventSystem.Selected;

        if (!selected.Exists() || (selected.TryGetComponent<Selectable>(out var control) && control.KeepsKeys))
        {
            return;
        }

        using var modules = PooledList<CompositeInputModule>.Get();
        Object.GetComponents(modules);

        foreach (var module in modules)
        {
            module.lastSelection = selected;
        }

        EventSystem.Select(null);
    }

    /// <summary>Whether nobody needs to be shown what is selected, since nothing else can be.</summary>
    private bool isOnlyChoice(SceneObject? selected)
    {
        var others = activeContext?.AvailableSelectables ?? Selectable.All;

        for (var i = 0; i < others.Count; i++)
        {
            if (others[i].Exists() && others[i].Object != selected && AxialSelectionNavigator.IsValid(others[i]))
            {
                return false;
            }
        }

        return selected.Exists();
    }

    private bool navigate()
    {
        var events = EventSystem;
        var context = activeContext;
        var current = events.GetSelected<Selectable>();

        if (!navigation.GetSelectionNavigation(
            detector, current, context?.AvailableSelectables ?? Selectable.All, context?.PrioritizedSelectables, out var next))
        {
            return false;
        }

        if (next != current && events.SelectIfAllowed(next))
        {
            ScrollArea.Reveal(events.Selected);

            if (contexts.Exists() && !AxialSelectionNavigator.IsValid(current))
            {
                // Whoever presses a key on what has just gone doesn't mean what is beside it.
                contexts.Haste.NoteFocus();
            }
        }

        return true;
    }

    /// <param name="executor">Does what belongs to them.</param>
    /// <param name="inFront">What may hold some of them back.</param>
    private void execute(IInputActionExecutor? executor, InputContextManager? inFront = null)
    {
        if (!executor.Exists())
        {
            return;
        }

        var field = EventSystem.GetSelected<InputField>();

        // Whoever waits for words gets them outside of a field, too. Nobody begins with a blank.
        var keyboard = Engine.Current.Input.Keyboard;
        var isWriting = (field.Exists() && field.IsEditing) || !string.IsNullOrWhiteSpace(keyboard.TypedText) || keyboard.Composition.Text.Length > 0;

        for (var i = 0; i < detector.Buttons.Count; i++)
        {
            var id = detector.Buttons[i];

            if (mayUse(id) && detector.ButtonWasPressed(id))
            {
                executor.ExecuteInput(id);
            }
        }

        for (var i = 0; i < detector.Axes.Count; i++)
        {
            var id = detector.Axes[i];

            if (mayUse(id) && detector.GetAxisValue(id) != 0)
            {
                executor.ExecuteInput(id);
            }
        }

        bool mayUse(string id) => !(isWriting && detector.IsHotkey(id)) && !(inFront.Exists() && inFront.HoldsBack(id));
    }
}
