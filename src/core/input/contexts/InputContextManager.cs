using vrk.core.input.modules;
using vrk.core.input.navigation;
using vrk.engine.ui;

namespace vrk.core.input.contexts;

/// <summary>
/// Keeps the input contexts in a stack for each layer. The last one of the highest layer is active. When it goes, the player is back
/// where they were before it came.
/// </summary>
public sealed class InputContextManager : Component
{
    private const string name = nameof(InputContextManager);

    /// <summary>How much later than its screen the main control may come and still be selected, in seconds.</summary>
    private const double patience = 3;

    /// <summary>From the lowest layer to the highest, and within one in the order in which they came. The last one is active.</summary>
    private readonly List<InputContext> contexts = [];

    /// <summary>What was selected in each context when it was covered. The active one has no entry.</summary>
    private readonly Dictionary<InputContext, SceneObject?> lastSelections = [];

    /// <summary>The same for the time in which there was no context.</summary>
    private SceneObject? selectedWithoutAny;

    /// <summary>In which the player last wrote.</summary>
    private InputField? field;

    /// <summary>The active context's main control, as far as it is there.</summary>
    private Selectable? main;

    /// <summary>Whether the active context began without it, and what is selected only for that reason.</summary>
    private bool lacksMain;
    private SceneObject? stopgap;

    private AxialSelectionNavigator? navigator;

    public InputContext? ActiveContext => contexts is [.., var last] ? last : null;

    internal HastyPresses Haste { get; } = new();

    /// <summary>Adds a context on top of its layer. It is the active one unless there is a higher layer.</summary>
    public void AddContext(InputContext context)
    {
        if (context is null)
        {
            throw new ArgumentNullException(nameof(context), $"{name}.PushContext: Context cannot be null.");
        }

        if (contexts.Contains(context))
        {
            throw new InvalidOperationException($"{name}.PushContext: Cannot push an input context that is already on the stack.");
        }

        Haste.NoteOpening();
        var place = contexts.FindLastIndex(other => other.Layer <= context.Layer) + 1;

        if (place < contexts.Count)
        {
            contexts.Insert(place, context);
            lastSelections[context] = objectOf(context.GetInitialSelection());
            return;
        }

        // What only holds input back, while something is under way, asks nothing.
        if (context is { Layer: > 0, AvailableSelectables.Count: > 0 })
        {
            Haste.NoteQuestion();
        }

        cover(ActiveContext);
        contexts.Add(context);
        begin(context, objectOf(context.GetInitialSelection()));
        lacksMain = !main.Exists();
    }

    /// <inheritdoc cref="AddContext"/>
    [Obsolete("A new context is not always on top: use AddContext.")]
    public void PushContext(InputContext context) => AddContext(context);

    public void RemoveContext(InputContext context)
    {
        if (context is null)
        {
            throw new ArgumentNullException(nameof(context), $"{name}.RemoveContext: Context cannot be null.");
        }

        var wasActive = context == ActiveContext;

        if (!contexts.Remove(context))
        {
            throw new InvalidOperationException($"{name}.RemoveContext: Cannot remove an input context that is not on the stack.");
        }

        Haste.NoteOpening();
        lastSelections.Remove(context);

        if (wasActive)
        {
            var last = ActiveContext is { } active && lastSelections.Remove(active, out var known) ? known : selectedWithoutAny;
            selectedWithoutAny = ActiveContext is null ? null : selectedWithoutAny;
            begin(ActiveContext, last.Exists() ? last : fieldOf(ActiveContext));

            if (navigator.Exists() && last.Exists() && last.TryGetComponent<Selectable>(out var before))
            {
                navigator.ComeBack(before);
            }

            if (EventSystem.Current.GetSelected<InputField>() is var left && left.Exists())
            {
                left.WriteOn();
            }
        }
    }

    /// <summary>Whether a named input doesn't do now what it does everywhere else. What a context holds back stays so while others lie over it.</summary>
    public bool HoldsBack(string inputId)
    {
        foreach (var context in contexts)
        {
            if (context.HoldsBack(inputId))
            {
                return true;
            }
        }

        return false;
    }

    protected override void OnCreated() => navigator = GetComponent<AxialSelectionNavigator>();

    protected override void OnFrame()
    {
        var events = EventSystem.Current;

        if (ActiveContext?.GetPrioritizedSelection() is var next && next != main)
        {
            main = next;
            Haste.NoteFocus();
        }

        Haste.Listen(events);
        field = events.GetSelected<InputField>() is var written && written.Exists() ? written : field.Exists() ? field : null;

        if (!lacksMain || !events.Exists())
        {
            return;
        }

        if (!stopgap.Exists())
        {
            stopgap = events.Selected;
        }

        if (events.Selected != stopgap || Time.Unscaled > Haste.FocusedAt + patience)
        {
            lacksMain = false;
        }
        else if (main.Exists())
        {
            lacksMain = false;
            events.SelectIfAllowed(main.Object);
        }
    }

    private static SceneObject? objectOf(Selectable? control) => control.Exists() ? control.Object : null;

    /// <summary>
    /// Where the player goes on without having selected anything: whoever points leaves a field by the click that brings a dialog. Only where they mainly
    /// write, since elsewhere keys do other things.
    /// </summary>
    private SceneObject? fieldOf(InputContext? context)
    {
        var first = context?.GetPrioritizedSelection();
        return !first.Exists() || !first.KeepsKeys ? null
            : field.Exists() && context!.AvailableSelectables.Contains(field) ? field.Object
            : first.Object;
    }

    private void cover(InputContext? context)
    {
        var selected = EventSystem.Current is var events && events.Exists() && events.Selected is var now && now.Exists() ? now : fieldOf(context);

        if (context is null)
        {
            selectedWithoutAny = selected;
        }
        else
        {
            lastSelections[context] = selected;
        }
    }

    private void begin(InputContext? context, SceneObject? selection)
    {
        Haste.NoteFocus();
        (main, lacksMain, stopgap) = (context?.GetPrioritizedSelection(), false, null);
        var events = EventSystem.Current;

        if (!events.SelectIfAllowed(selection))
        {
            events.SelectIfAllowed(null as SceneObject);
        }

        if (context is not null && navigator.Exists())
        {
            navigator.FastAndRectless = context.UseRectlessNavigation;
            navigator.FollowsRows = context.FollowsRows;
        }
    }
}
