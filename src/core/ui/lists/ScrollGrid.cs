using vrk.core.data;
using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>
/// Shows a list, however long, in rows of equal cells, which the <see cref="ScrollArea"/> beside it moves. There are only as many cells as
/// can be seen, and a few rows more so that these can get ready; they show other items as the player scrolls. What is in sight stays where
/// it is when the list changes. Keys and gamepads leaf through it.
/// <para>
/// The items are data objects that code gives as <see cref="Model"/>, or whatever is in the <see cref="ItemList"/> on its object. If cells
/// have controls, the player uses these; else the grid is a single control, in which keys walk from item to item. Where cells can only be
/// read, keys move the scroll bar.
/// </para>
/// <para>What lies in the contents from the beginning stands behind the last item.</para>
/// </summary>
public sealed class ScrollGrid : Selectable, IView<IVersionedList<DataComposition>>, IClickHandler, ISubmitHandler
{
    private readonly GridItems items = new();

    /// <summary>
    /// A cell. A <see cref="SubscriptionProvider"/> on it gets its item if that is a data object, an <see cref="IListItem"/> whatever it is.
    /// </summary>
    [Authored]
    private SceneObject template = null!;

    /// <summary>Between the cells and around them, at least.</summary>
    [Authored]
    private float spacing = 16;

    /// <summary>Shows where there is nothing in the list. It is hidden as long as nobody knows.</summary>
    [Authored]
    private SceneObject? nothing;

    private ScrollArea area = null!;

    /// <summary>Null before it is created.</summary>
    private GridWindow cells = null!;

    /// <summary>Whether the item on which the player is has yet to come into sight.</summary>
    private bool isBeginning;

    /// <summary>The item that will be the first in sight once the list reaches so far; null if the player is where they want to be.</summary>
    private int? awaited;

    /// <summary>The pointer that is over the grid.</summary>
    private PointerEvent? hovering;

    /// <summary>The one that last was, even if something lies in between now.</summary>
    private PointerEvent? pointer;

    /// <summary>Where the pointer was when a key was pressed last. As long as it rests there, nobody points at anything.</summary>
    private Vector2? restingAt;

    /// <summary>Cells grow beyond this to fill the rows. Without it each has a row to itself, and keeps its height.</summary>
    [Authored]
    public float LeastWidth { get; set; }

    /// <summary>The player clicked an item, or submitted the one on which they are.</summary>
    [Authored]
    public SceneEvent<object> OnChosen { get; } = new();

    /// <summary>Null for the <see cref="ItemList"/> on the same object.</summary>
    public IVersionedList<DataComposition>? Model
    {
        get => items.Model;
        set => items.Model = value;
    }

    /// <summary>The item on which the player is who walks by keys.</summary>
    public int Current { get; private set; }

    /// <summary>The first item in sight. The list may still be on its way when somebody says which.</summary>
    public int First
    {
        get => awaited ?? (cells is { Shape.Columns: > 0 } ? cells.FindNextTopRow() * cells.Shape.Columns : 0);
        set => awaited = value;
    }

    /// <summary>The cell that the player points at or has come to by keys; null if there is none.</summary>
    public IListItem? Marked { get; private set; }

    /// <summary>Whether the player walks by keys. A pointer may rest over the grid meanwhile.</summary>
    private bool isWalking => IsSelected && EventSystem.Current is var events && events.Exists() && events.ShowsFocus;

    public override bool IsInteractable() => cells is not ({ HasControls: true } or { AreOnlyRead: true }) && base.IsInteractable();

    public void ScrollToTop()
    {
        Current = 0;
        awaited = null;
        area.VerticalPosition = 1;
    }

    /// <summary>Shows the part of the list with this item, where keys begin.</summary>
    public void BeginAt(object item) => (Current, isBeginning) = (Math.Max(0, items.Find(item, 0)), true);

    /// <summary>The player comes to the first item and walks on by keys.</summary>
    public void GoToFirst()
    {
        ScrollToTop();
        Select();
        EventSystem.Current.GoOnByKeys();
    }

    /// <summary>Chooses the item that is so many further on, if there is one, and brings it into sight.</summary>
    public void ChooseNext(int step)
    {
        if (HasNext(step))
        {
            goTo(Current + step);
            OnChosen.Invoke(items[Current]);
        }
    }

    /// <summary>Whether there is an item that is so many further on.</summary>
    public bool HasNext(int step) => Current + step >= 0 && Current + step < items.Count;

    /// <summary>
    /// What the player means who presses on the list: what lay there until a moment ago, wherever it is now. If it has gone, the list itself.
    /// </summary>
    /// <param name="pointer">The pointer, and what it meets now.</param>
    /// <param name="point">Where it is or was pressed.</param>
    /// <param name="time">When, in unscaled time.</param>
    public PointerHit FindAimed(PointerEvent pointer, Vector2 point, double time) => cells.HasControls ? cells.FindAimed(pointer, point, time) : pointer.Hit;

    public void HandleClick(PointerEvent pointer)
    {
        // The scroll area on the same object may have been dragged.
        if (pointer.Button == PointerButton.Left && !pointer.IsDragging && IsInteractable() && cells.IndexClicked(pointer) is >= 0 and var index)
        {
            Current = index;
            OnChosen.Invoke(items[index]);
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        if (IsInteractable() && Current < items.Count)
        {
            submit.Use();
            OnChosen.Invoke(items[Current]);
        }
    }

    protected override void OnCreated()
    {
        items.List = GetComponent<ItemList>();
        area = GetComponent<ScrollArea>()!;
        cells = new GridWindow(area, template, items);
        area.OnChanged.AddListener(follow);

        if (cells.AreOnlyRead && area.VerticalBar.Exists())
        {
            area.VerticalBar.Navigation = Navigation.Automatic;
        }
    }

    protected override void OnFrame()
    {
        var selected = EventSystem.Current.Exists() ? EventSystem.Current.Selected : null;
        var isWriting = selected.Exists() && selected.TryGetComponent<InputField>(out _);

        if (Engine.Current.Input.Keyboard.Strokes.Length > 0)
        {
            restingAt = pointer?.Position;
        }

        // What else is selected may want the keys for itself.
        if (items.Count == 0 || !cells.IsCurrent || (selected.Exists() && !isOurs(selected) && !isWriting))
        {
            return;
        }

        foreach (var (key, _) in Engine.Current.Input.Keyboard.Strokes)
        {
            leaf(key, isWriting);
        }

        foreach (var gamepad in Engine.Current.Input.Gamepads.All)
        {
            leaf(gamepad.WentDown(GamepadButton.LeftShoulder) ? Key.PageUp
                : gamepad.WentDown(GamepadButton.RightShoulder) ? Key.PageDown
                : Key.None, isWriting);
        }
    }

    /// <summary>Comes after all that may have changed the list or the window, and while new cells can still get ready for this frame.</summary>
    protected override void OnLateFrame()
    {
        if (!area.Viewport.Exists() || area.Viewport.Size.X < 1)
        {
            return;
        }

        Current = items.Within(cells.Update(LeastWidth, spacing, isWalking ? Current : null) ?? Current);

        if (awaited < items.Count)
        {
            cells.JumpTo(awaited.Value / cells.Shape.Columns);
            awaited = null;
        }

        if (isBeginning)
        {
            isBeginning = false;
            cells.ScrollTo(Current / cells.Shape.Columns);
        }

        mark();

        if (nothing.Exists())
        {
            nothing.SetActive(items.Count == 0 && items.AreKnown);
        }
    }

    protected override void OnEnter(PointerEvent pointer) => this.pointer = hovering = pointer;

    protected override void OnExit(PointerEvent pointer) => hovering = null;

    protected override void OnSelect(UiEvent cause)
    {
        // The list may still be on its way to where the player is.
        if (cells.IsCurrent && cells.FindNextTopRow() is var top && Current / cells.Shape.Columns is var row && (row < top || row >= top + cells.RowsInSight))
        {
            Current = items.Within(top * cells.Shape.Columns);
        }
    }

    protected override bool OnMove(MoveEvent move)
    {
        var next = Current + move.Direction switch
        {
            MoveDirection.Left => -1,
            MoveDirection.Right => 1,
            MoveDirection.Up => -cells.Shape.Columns,
            _ => cells.Shape.Columns,
        };

        // Upwards from the first row the player leaves the grid.
        if (!cells.IsCurrent || items.Count == 0 || next < 0)
        {
            return false;
        }

        goTo(items.Within(next));
        return true;
    }

    private bool isOurs(SceneObject selected) =>
        selected == Object || cells.Held is not null || (area.VerticalBar.Exists() && selected == area.VerticalBar.Object);

    private void follow(Vector2 position)
    {
        if (cells.IsCurrent)
        {
            cells.Show();
            mark();
        }
    }

    /// <summary>Has the cell show it on which the player is.</summary>
    private void mark()
    {
        var marked = isWalking ? Current
            : hovering is { IsDragging: false } && hovering.Position != restingAt && !area.IsMoving && IsInteractable() ? cells.IndexAt(hovering)
            : -1;
        var now = cells.At(marked)?.View;

        if (Marked != now && Marked.Exists())
        {
            Marked.Selected = false;
        }

        Marked = now;

        if (now.Exists() && !now.Selected)
        {
            now.Selected = true;
        }
    }

    private void leaf(Key key, bool isWriting)
    {
        var from = cells.FindNextTopRow();
        int? wanted = key switch
        {
            Key.PageUp => from - cells.RowsInSight,
            Key.PageDown => from + cells.RowsInSight,
            Key.Home when !isWriting => 0,
            Key.End when !isWriting => cells.Shape.RowsOf(items.Count),
            _ => null,
        };

        if (wanted is not { } row || !EventSystem.Current.Reaches(this))
        {
            return;
        }

        // The player goes along.
        if (isWalking)
        {
            Current = inRow(Current);
        }
        else if (cells.Held is { } held)
        {
            cells.Take(held, inRow(held.Index));
        }

        cells.ScrollToTop(row);

        int inRow(int index) => items.Within(
            key == Key.End ? items.Count - 1 : key == Key.Home ? index % cells.Shape.Columns : index + ((row - from) * cells.Shape.Columns));
    }

    private void goTo(int index)
    {
        Current = index;
        cells.ScrollTo(index / cells.Shape.Columns);
    }
}
