using vrk.engine.drawing;

namespace vrk.engine.ui;

/// <summary>
/// Something that the player can select and use: the base of all controls, and by itself for things that only need to be
/// selected. Pointers meet its whole rectangle. Subclasses override the hooks, whose bases do nothing: the control's own
/// steps come first, so it is selected already when <see cref="OnDown"/> runs.
/// </summary>
public class Selectable : Component, IControl, IMotion, IEnterHandler, IExitHandler, IDownHandler, IUpHandler,
    ISelectHandler, IDeselectHandler, IMoveHandler
{
    private readonly ControlStyles looks = new();

    [Authored]
    private Navigation? navigation;

    private bool interactable = true;
    private bool isFlashing;
    private int? pointer;
    private int pointersOver;

    /// <summary>The turn of events in which it was last switched off.</summary>
    private int offSince;

    /// <summary>All enabled ones on active objects, in the order in which they were enabled.</summary>
    public static IReadOnlyList<Selectable> All => Engine.Current.Ui.Selectables;

    /// <summary>The control's own flag, see <see cref="IsInteractable"/>.</summary>
    [Authored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable != value)
            {
                interactable = value;
                UsableSince = ActiveAndEnabled ? Time.Unscaled : UsableSince;
                Restyle();
            }
        }
    }

    public Navigation Navigation
    {
        get => navigation ?? Navigation.Automatic;
        set => navigation = value;
    }

    /// <summary>How the control's pieces look in each state, on top of what its sheet says.</summary>
    [Authored]
    public List<Style> Styles { get; } = [];

    /// <summary>The table that it shares with other controls.</summary>
    [Authored]
    public StyleSheet? Sheet { get; set; }

    /// <summary>Holds the control's looks in one state, whatever the player does: for samples of controls.</summary>
    [Authored]
    public ControlState? Pose { get; set; }

    public ControlState CurrentState =>
        !IsInteractable() ? ControlState.Disabled
        : isFlashing || (IsPressed && (pointersOver > 0 || this is IDragHandler)) ? ControlState.Down
        : pointersOver > 0 ? ControlState.Hover
        : showsFocus ? ControlState.Focused
        : ControlState.Normal;

    /// <summary>Whether a pointer that was pressed on the control is still held.</summary>
    public bool IsPressed => pointer is not null;

    public bool IsSelected => ActiveAndEnabled && EventSystem.Current is var current && current.Exists() && current.Holds(Object);

    /// <summary>Steps whenever controls come or go, or the tree changes in which they are.</summary>
    public static int Version => Engine.Current.Ui.ReachVersion;

    /// <summary>When it last came, or could be used again, in unscaled time.</summary>
    public double UsableSince { get; private set; }

    /// <summary>Whether the player has it before them.</summary>
    public bool IsPresent => ActiveAndEnabled && !Object.MarkedForDestruction && !Canvas.Hides(Transform);

    /// <summary>
    /// Whether the control is for keys whatever else the player uses, like a text field or a row of an open list. It shows by itself that
    /// it is selected, and stays so when the player goes on with a pointer.
    /// </summary>
    public virtual bool KeepsKeys => false;

    /// <summary>Whether the control is on or open, for its styles.</summary>
    private protected virtual bool IsMarked => false;

    private bool showsFocus => IsSelected && EventSystem.Current!.ShowsFocus;

    /// <summary>Whether the player can use the control: its own flag and the groups that it is in.</summary>
    public virtual bool IsInteractable()
    {
        if (!interactable)
        {
            return false;
        }

        for (var node = Transform; node.Exists(); node = node.Parent)
        {
            if (node.Object.Look is { } look && look.Group.Exists() && !look.Group.Interactable)
            {
                return false;
            }
        }

        return true;
    }

    /// <summary>Makes this the selected control.</summary>
    public void Select()
    {
        var current = EventSystem.Current;

        if (current.Exists())
        {
            current.Select(Object);
        }
    }

    public void HandleEnter(PointerEvent pointer)
    {
        pointersOver++;
        Restyle();
        OnEnter(pointer);
    }

    public void HandleExit(PointerEvent pointer)
    {
        pointersOver = Math.Max(0, pointersOver - 1);
        Restyle();
        OnExit(pointer);
    }

    public void HandleDown(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left)
        {
            if (IsInteractable() && !pointer.EventSystem.IsSelecting)
            {
                pointer.EventSystem.Select(Object, pointer);
            }

            this.pointer ??= pointer.Id;
            Restyle();
            TakeDown(pointer);
        }

        OnDown(pointer);
    }

    public void HandleUp(PointerEvent pointer)
    {
        if (this.pointer == pointer.Id)
        {
            this.pointer = null;
            Restyle();
        }

        OnUp(pointer);
    }

    public void HandleSelect(UiEvent cause)
    {
        Restyle();
        TakeSelect(cause);
        OnSelect(cause);
    }

    public void HandleDeselect(UiEvent cause)
    {
        Restyle();
        TakeDeselect();
        OnDeselect(cause);
    }

    public void HandleMove(MoveEvent move)
    {
        if ((IsInteractable() && TakeMove(move)) || OnMove(move))
        {
            move.Use();
        }
    }

    bool IMotion.Step(float seconds)
    {
        if (looks.Step(seconds))
        {
            return true;
        }

        if (!isFlashing)
        {
            return false;
        }

        // It was used without a pointer: now it goes back.
        isFlashing = false;
        return looks.Change(state());
    }

    /// <summary>Brings the looks in line with the state.</summary>
    internal void Restyle()
    {
        if (ActiveAndEnabled && looks.Change(state()))
        {
            Object.Game.Ui.Start(this);
        }
    }

    internal override void Switched(bool on)
    {
        (Object.Look ??= new Look()).Switch(this, on);
        var ui = Object.Game.Ui;
        ui.ReachVersion++;

        if (on)
        {
            UsableSince = Time.Unscaled;
            ui.Selectables.Add(this);

            // Pointers come and leave in turns: within one they are where they were.
            pointersOver = offSince == ui.Turn ? pointersOver : 0;
            looks.PutOn(this, state());
        }
        else
        {
            ui.Selectables.Remove(this);
            ui.Stop(this);
            offSince = ui.Turn;
            pointer = null;
            isFlashing = false;
            looks.TakeOff();
        }
    }

    /// <summary>The steps of the engine's own controls, which come before the hooks. This one hears of the left button and of fingers only.</summary>
    private protected virtual void TakeDown(PointerEvent pointer)
    {
    }

    private protected virtual void TakeSelect(UiEvent cause)
    {
    }

    private protected virtual void TakeDeselect()
    {
    }

    private protected virtual bool TakeMove(MoveEvent move) => false;

    protected virtual void OnEnter(PointerEvent pointer)
    {
    }

    protected virtual void OnExit(PointerEvent pointer)
    {
    }

    protected virtual void OnDown(PointerEvent pointer)
    {
    }

    protected virtual void OnUp(PointerEvent pointer)
    {
    }

    protected virtual void OnSelect(UiEvent cause)
    {
    }

    protected virtual void OnDeselect(UiEvent cause)
    {
    }

    /// <returns>Whether the control made use of the movement, so that it stays selected.</returns>
    protected virtual bool OnMove(MoveEvent move) => false;

    /// <summary>Shows for a moment that the control is pressed, for one that was used by a key.</summary>
    private protected void Flash()
    {
        isFlashing = true;
        looks.Change(state());
        looks.Restart();
        Object.Game.Ui.Start(this);
    }

    /// <summary>The state for the styles, to which being focused or on only adds.</summary>
    private (ControlState State, bool IsFocused, bool IsOn) state()
    {
        var now = Pose ?? CurrentState;
        return (now == ControlState.Focused ? ControlState.Normal : now, Pose is null ? showsFocus : now == ControlState.Focused, IsMarked);
    }
}
