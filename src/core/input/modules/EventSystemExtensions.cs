using System.Collections;
using System.Diagnostics.CodeAnalysis;
using vrk.core.input.contexts;
using vrk.core.pooling;
using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>The way to select controls: what the active context leaves out stays unselected, and so does most of all while the player points.</summary>
public static class EventSystemExtensions
{
    /// <summary>Selects an object if that is allowed; null selects nothing.</summary>
    /// <returns>Whether it was allowed. Without an event system nothing is.</returns>
    public static bool SelectIfAllowed(this EventSystem? eventSystem, SceneObject? sceneObject)
    {
        if (!eventSystem.IsSelectionAllowed(sceneObject))
        {
            return false;
        }

        eventSystem.Select(sceneObject.Exists() ? sceneObject : null);
        return true;
    }

    /// <inheritdoc cref="SelectIfAllowed(EventSystem, SceneObject?)"/>
    public static bool SelectIfAllowed(this EventSystem? eventSystem, Selectable? selectable) =>
        eventSystem.SelectIfAllowed(selectable.Exists() ? selectable.Object : null);

    /// <summary>Leads keys on from what the player has just chosen to what they most likely want next, which can be used only after this frame.</summary>
    public static IEnumerator GoOnFromChoice(this EventSystem? eventSystem)
    {
        yield return null;

        if (eventSystem.Exists() && eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts)
            && contexts.ActiveContext?.GetPrioritizedSelection() is var next && next.Exists())
        {
            eventSystem.SelectIfAllowed(next);
        }
    }

    public static bool IsSelectionAllowed([NotNullWhen(true)] this EventSystem? eventSystem, Selectable? selectable) =>
        eventSystem.IsSelectionAllowed(selectable.Exists() ? selectable.Object : null);

    public static bool IsSelectionAllowed([NotNullWhen(true)] this EventSystem? eventSystem, SceneObject? sceneObject)
    {
        if (!eventSystem.Exists())
        {
            return false;
        }

        if (!sceneObject.Exists())
        {
            return true;
        }

        var isControl = sceneObject.TryGetComponent<Selectable>(out var control);

        if (eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts) && contexts.ActiveContext is { } context
            && (!isControl || !context.AvailableSelectables.Contains(control!)))
        {
            return false;
        }

        return (isControl && control!.KeepsKeys) || eventSystem.Module is not CompositeInputModule module || module.AllowPersistentSelection;
    }

    /// <summary>To be asked once for each key that would press this control now.</summary>
    /// <returns>Whether it was on its way before the player could read what that does.</returns>
    public static bool RefuseIfHasty(this EventSystem eventSystem, SceneObject? control) =>
        eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts) && contexts.Haste.RefuseIfHasty(control, eventSystem);

    /// <summary>Whether something else has just come to where the player points, so that they don't aim at it.</summary>
    public static bool PointsAtUnseen(this EventSystem? eventSystem) =>
        eventSystem.Exists() && eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts) && contexts.Haste.IsUnseen(eventSystem);

    /// <summary>
    /// To be called where a press chooses something that the next one there would take back. The second half of a double click isn't meant for that.
    /// </summary>
    public static void NoteChoice(this EventSystem? eventSystem)
    {
        if (eventSystem.Exists() && eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts))
        {
            contexts.Haste.NoteChoice();
        }
    }

    /// <summary>To be called once players can use what has come to where they may only have pressed on, as after the results of a match.</summary>
    public static void NoteArrival(this EventSystem? eventSystem)
    {
        if (eventSystem.Exists() && eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts))
        {
            contexts.Haste.NoteArrival();
        }
    }

    /// <summary>Whether a pointer that went down in this frame did so before the player could see on what.</summary>
    internal static bool HasRefusedPress(this EventSystem? eventSystem) =>
        eventSystem.Exists() && eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts) && contexts.Haste.HasRefused;

    /// <summary>Where a finger is for all that it can press: on what it just misses, as long as it is down.</summary>
    internal static Vector2 PlaceOf(this EventSystem? eventSystem, in Touch touch) =>
        eventSystem.Exists() && eventSystem.Object.TryGetComponent<PointerEventDispatcher>(out var pointers)
            ? touch.Position + pointers.WayOf(touch.Finger)
            : touch.Position;

    /// <summary>
    /// To be called by all that explains what the player stays on. A finger has no other way to ask for that, so it doesn't press what it is on as well.
    /// </summary>
    public static void NoteReading(this EventSystem? eventSystem)
    {
        if (eventSystem.Exists() && eventSystem.Object.TryGetComponent<PointerEventDispatcher>(out var pointers))
        {
            pointers.NoteReading();
        }
    }

    /// <summary>Whether nothing in front keeps keys from this control. To be asked by all that reads them by itself.</summary>
    public static bool Reaches(this EventSystem? eventSystem, Selectable control) =>
        activeContext(eventSystem)?.AvailableSelectables.Contains(control) != false;

    /// <summary>Whether something in front, such as a dialog, keeps a named input from what it does otherwise.</summary>
    public static bool HoldsBack(this EventSystem? eventSystem, string inputId) =>
        eventSystem.Exists() && eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts) && contexts.HoldsBack(inputId)
        && eventSystem.Object.TryGetComponent<GlobalInputDispatcher>(out var inputs) && inputs.Uses(inputId);

    /// <summary>Whether there is something to select, and nothing that a named input does instead.</summary>
    public static bool CanBeginWithout(this EventSystem? eventSystem, string inputId) =>
        activeContext(eventSystem) is { } context && !context.Uses(inputId) && context.GetInitialSelection().Exists()
        && !(eventSystem!.Object.TryGetComponent<GlobalInputDispatcher>(out var inputs) && inputs.Uses(inputId));

    /// <summary>Whether the player has to do with something on that layer of input contexts, or above.</summary>
    public static bool IsCovered(this EventSystem? eventSystem, int layer) => activeContext(eventSystem)?.Layer >= layer;

    /// <summary>Has the player go on with what is selected, as if they had used keys all along.</summary>
    public static void GoOnByKeys(this EventSystem? eventSystem) => goOnBy(eventSystem, "Gamepad");

    /// <summary>Has the player point, as if they had used the mouse all along.</summary>
    public static void GoOnByPointer(this EventSystem? eventSystem) => goOnBy(eventSystem, "MouseOrTouch");

    /// <summary>The component of the selected object; null if nothing with one is selected.</summary>
    public static T? GetSelected<T>(this EventSystem? eventSystem)
        where T : class
    {
        var selected = eventSystem.Exists() ? eventSystem.Selected : null;
        return selected.Exists() ? selected.GetComponent<T>() : null;
    }

    /// <summary>What the player uses: "MouseOrTouch", or "Gamepad" also for keys. Empty if there is none.</summary>
    public static string GetCurrentModuleType(this EventSystem? eventSystem) => eventSystem.Exists() ? eventSystem.Module.GetModuleType() : "";

    /// <summary>Whether the player uses keys or a gamepad, and points at nothing.</summary>
    public static bool UsesKeys(this EventSystem? eventSystem) => eventSystem.GetCurrentModuleType() == "Gamepad";

    /// <summary>The name by which the game knows a kind of module; empty for none.</summary>
    public static string GetModuleType(this InputModule? module) =>
        module switch
        {
            _ when !module.Exists() => "",
            CompositeInputModule composite => composite.TypeIdentifier,
            _ => module.GetType().FullName!,
        };

    private static InputContext? activeContext(EventSystem? eventSystem) =>
        eventSystem.Exists() && eventSystem.Object.TryGetComponent<InputContextManager>(out var contexts) ? contexts.ActiveContext : null;

    private static void goOnBy(EventSystem? eventSystem, string way)
    {
        using var activators = PooledList<ModuleActivator>.Get();

        if (eventSystem.Exists())
        {
            eventSystem.Object.GetComponents(activators);
        }

        foreach (var activator in activators)
        {
            if (activator.StrategyName == way)
            {
                activator.ForceActivate();
            }
        }
    }
}
