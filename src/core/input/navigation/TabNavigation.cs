using vrk.core.input.contexts;
using vrk.core.input.modules;
using vrk.core.pooling;
using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Has Tab lead to the next control of the active context, in the order of the tree and around; with Shift to the previous one.</summary>
public sealed class TabNavigation : Component
{
    /// <summary>Where <see cref="GetNext()"/> looks. Tab does nothing where it is None.</summary>
    [Authored]
    private MoveDirection desiredDirection = MoveDirection.Down;

    private InputDetector detector = null!;
    private EventSystem system = null!;

    private InputContext? context => Object.TryGetComponent<InputContextManager>(out var contexts) ? contexts.ActiveContext : null;

    private Selectable? selected => system.GetSelected<Selectable>();

    /// <summary>The control that lies next to the selected one.</summary>
    public Selectable? GetNext() => GetNext(selected);

    public Selectable? GetNext(Selectable? start) => find(start, desiredDirection);

    /// <summary>The control that lies next to the selected one on the other side.</summary>
    public Selectable? GetPrevious() => GetPrevious(selected);

    public Selectable? GetPrevious(Selectable? start) => find(start, desiredDirection switch
    {
        MoveDirection.Left => MoveDirection.Right,
        MoveDirection.Up => MoveDirection.Down,
        MoveDirection.Right => MoveDirection.Left,
        MoveDirection.Down => MoveDirection.Up,
        _ => MoveDirection.None,
    });

    protected override void OnStarted()
    {
        detector = this.GetComponentOrThrow<InputDetector>();
        system = this.GetComponentOrThrow<EventSystem>();
    }

    protected override void OnLateFrame()
    {
        var from = selected;

        if (desiredDirection != MoveDirection.None && detector.GetKeyDown(Key.Tab)
            && system.SendsNavigation && system.Module is CompositeInputModule { IsLocked: false }

            // What was selected only now had to be shown first.
            && from.Exists() && system.SelectedSince != Time.Frame)
        {
            goOn(from, detector.GetKey(Key.Shift) ? -1 : 1);
        }
    }

    private void goOn(Selectable from, int step)
    {
        using var controls = PooledList<Selectable>.Get();

        if (context is { } active)
        {
            controls.AddRange(active.AvailableSelectables);
        }
        else
        {
            foreach (var root in Engine.Current.Scenes.AllRoots())
            {
                root.GetComponentsInChildren(controls);
            }
        }

        controls.RemoveAll(control => control != from && !AxialSelectionNavigator.IsValid(control));

        // Whoever writes into one field after the other must not come to what lies beside them.
        Selectable[] order = [.. controls.OrderBy(AdvancedSelectableNavigation.IsOnlyWhenSought)];

        if (order.Length > 0 && system.SelectIfAllowed(order[(Array.IndexOf(order, from) + step + order.Length) % order.Length]))
        {
            ScrollArea.Reveal(system.Selected);
        }
    }

    private Selectable? find(Selectable? start, MoveDirection direction) =>
        start.Exists()
            ? this.GetComponentOrThrow<AxialSelectionNavigator>().FindNeighbour(start, direction, context?.AvailableSelectables ?? Selectable.All)
            : null;
}
