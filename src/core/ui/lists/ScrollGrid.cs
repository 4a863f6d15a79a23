using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>
/// Shows the items of the <see cref="ItemList"/> on its object in rows of equal cells, which the <see cref="ScrollArea"/> beside
/// it moves. There are only as many cells as can be seen, and a few rows more so that these can get ready; they show other
/// items as the player scrolls. Keys and gamepads leaf through the list and walk from item to item.
/// </summary>
public sealed class ScrollGrid : Selectable, IClickHandler, ISubmitHandler
{
    /// <summary>How many rows are kept on either side of those in sight.</summary>
    private const int rowsAhead = 2;

    /// <summary>Each item has its place among them, which it keeps while it is near: indices count round and round.</summary>
    private readonly List<IListItem> cells = [];

    /// <summary>A cell, with an <see cref="IListItem"/>.</summary>
    [Authored]
    private SceneObject template = null!;

    /// <summary>Cells grow beyond this to fill the rows.</summary>
    [Authored]
    private float leastWidth = 100;

    /// <summary>Between the cells and around them, at least.</summary>
    [Authored]
    private float spacing = 16;

    private ItemList list = null!;
    private ScrollArea area = null!;
    private ulong version;
    private Vector2 window;
    private GridShape shape;

    /// <summary>The pointer that is over the grid.</summary>
    private PointerEvent? hovering;

    /// <summary>Where the pointer was when a key was pressed last. As long as it rests there, nobody points at anything.</summary>
    private Vector2? restingAt;

    /// <summary>The player clicked an item, or submitted the one on which they are.</summary>
    [Authored]
    public SceneEvent<object> OnChosen { get; } = new();

    /// <summary>The item on which the player is who walks by keys.</summary>
    public int Current { get; private set; }

    /// <summary>The cell that the player points at or has come to by keys; null if there is none.</summary>
    public IListItem? Marked { get; private set; }

    private int count => list.Data.Count;

    /// <summary>Whether the player walks by keys. A pointer may rest over the grid meanwhile.</summary>
    private bool isWalking => IsSelected && EventSystem.Current is var events && events.Exists() && events.ShowsFocus;

    /// <summary>The first row of which more than half is in sight.</summary>
    private int topRow => rowAt(area.Content!.LocalPosition.Y);

    public void ScrollToTop()
    {
        Current = 0;
        area.VerticalPosition = 1;
    }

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
            OnChosen.Invoke(list.Data[Current]);
        }
    }

    /// <summary>Whether there is an item that is so many further on.</summary>
    public bool HasNext(int step) => Current + step >= 0 && Current + step < count;

    public void HandleClick(PointerEvent pointer)
    {
        // The scroll area on the same object may have been dragged.
        if (pointer.Button == PointerButton.Left && !pointer.IsDragging && IsInteractable() && indexAt(pointer) is >= 0 and var index)
        {
            Current = index;
            OnChosen.Invoke(list.Data[index]);
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        if (IsInteractable() && Current < count)
        {
            submit.Use();
            OnChosen.Invoke(list.Data[Current]);
        }
    }

    protected override void OnCreated()
    {
        list = GetComponent<ItemList>()!;
        area = GetComponent<ScrollArea>()!;
        area.OnChanged.AddListener(follow);
    }

    protected override void OnFrame()
    {
        var selected = EventSystem.Current.Exists() ? EventSystem.Current.Selected : null;
        var isWriting = selected.Exists() && selected.TryGetComponent<InputField>(out _);

        if (Engine.Current.Input.Keyboard.Strokes.Length > 0)
        {
            restingAt = hovering?.Position;
        }

        // What else is selected may want the keys for itself.
        if (cells.Count == 0 || (selected.Exists() && selected != Object && !isWriting))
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
        var viewport = area.Viewport;

        if (!viewport.Exists() || viewport.Size.X < 1)
        {
            return;
        }

        if (version != list.Version || window != viewport.Size)
        {
            arrange(viewport.Size);
        }

        makeCells();
        show();
    }

    protected override void OnEnter(PointerEvent pointer) => hovering = pointer;

    protected override void OnExit(PointerEvent pointer) => hovering = null;

    protected override void OnSelect(UiEvent cause)
    {
        if (cells.Count > 0 && Current / shape.Columns is var row && (row < topRow || row >= topRow + shape.RowsWithin(window.Y)))
        {
            Current = within(topRow * shape.Columns);
        }
    }

    protected override bool OnMove(MoveEvent move)
    {
        var next = Current + move.Direction switch
        {
            MoveDirection.Left => -1,
            MoveDirection.Right => 1,
            MoveDirection.Up => -shape.Columns,
            _ => shape.Columns,
        };

        // Upwards from the first row the player leaves the grid.
        if (cells.Count == 0 || count == 0 || next < 0)
        {
            return false;
        }

        goTo(within(next));
        return true;
    }

    /// <summary>Has all cells placed anew.</summary>
    private void arrange(Vector2 newWindow)
    {
        var isResized = cells.Count > 0 && window != newWindow;
        var firstItem = isResized ? topRow * shape.Columns : 0;
        (version, window) = (list.Version, newWindow);
        shape = GridShape.Fit(window, ((RectTransform)template.Transform).Size, leastWidth, spacing);
        var content = area.Content!;
        content.SetSize(content.Size with { Y = shape.HeightOf(count) });
        Current = within(Current);

        foreach (var item in cells)
        {
            item.Index = -1;
        }

        if (isResized)
        {
            // What the player looks at stays in sight.
            area.VerticalPosition = 1 - MathF.Min(1, firstItem / shape.Columns * shape.Pitch / MathF.Max(1, content.Size.Y - window.Y));
        }
    }

    /// <summary>Makes as many cells as are needed: one row in each frame, as long as there is nothing to show, so that none takes long.</summary>
    private void makeCells()
    {
        var needed = ((int)(window.Y / shape.Pitch) + 2 + (2 * rowsAhead)) * shape.Columns;

        for (var most = count > 0 ? needed : Math.Min(needed, cells.Count + shape.Columns); cells.Count < most;)
        {
            var cell = template.Copy(area.Content).GetComponent<IListItem>()!;
            cell.Index = -1;
            cells.Add(cell);
        }
    }

    private void follow(Vector2 position)
    {
        if (cells.Count > 0)
        {
            show();
        }
    }

    private void show()
    {
        var first = Math.Max(0, topRow - rowsAhead) * shape.Columns;
        var marked = isWalking ? Current
            : hovering is { IsDragging: false } && hovering.Position != restingAt && !area.IsMoving && IsInteractable() ? indexAt(hovering)
            : -1;

        Marked = marked < 0 ? null : cells[marked % cells.Count];

        for (var index = first; index < first + cells.Count; index++)
        {
            var item = cells[index % cells.Count];

            if (item.Index != index)
            {
                put(item, index);
            }

            if (item.Selected != (index == marked))
            {
                item.Selected = index == marked;
            }
        }
    }

    private void put(IListItem item, int index)
    {
        item.Index = index;
        item.gameObject.SetActive(index < count);

        if (index < count)
        {
            var place = (RectTransform)item.transform;
            var scale = shape.Cell.X / place.Size.X;
            place.AnchorMin = place.AnchorMax = new Vector2(0, 1);
            place.Pivot = new Vector2(0.5f);
            place.LocalScale = new Vector3(scale, scale, 1);
            place.AnchoredPosition = shape.MiddleOf(index) * new Vector2(1, -1);
            item.Data = list.Data[index];
        }
    }

    /// <summary>The item under a pointer; −1 if there is none.</summary>
    private int indexAt(PointerEvent pointer)
    {
        if (!ScreenPoints.TryFind(area.Content!, pointer.Position, pointer.PressCamera, out var point))
        {
            return -1;
        }

        var contents = area.Content!.Rect;
        var index = shape.IndexAt(new Vector2(point.X - contents.XMin, contents.YMax - point.Y));
        return index < count ? index : -1;
    }

    private void leaf(Key key, bool isWriting)
    {
        var inSight = shape.RowsWithin(window.Y);
        var from = rowAt(area.Content!.LocalPosition.Y + area.WayLeft.Y);
        int? wanted = key switch
        {
            Key.PageUp => from - inSight,
            Key.PageDown => from + inSight,
            Key.Home when !isWriting => 0,
            Key.End when !isWriting => shape.RowsOf(count),
            _ => null,
        };

        if (wanted is not { } row || count == 0)
        {
            return;
        }

        if (isWalking)
        {
            Current = within(key == Key.End ? count - 1 : (row * shape.Columns) + (Current % shape.Columns));
        }

        scrollTo(Math.Clamp(row, 0, Math.Max(0, shape.RowsOf(count) - inSight)), window.Y);
    }

    private void goTo(int index)
    {
        Current = index;
        scrollTo(index / shape.Columns, shape.Pitch + spacing);
    }

    /// <summary>Brings a part of the contents into sight, from the space above a row on.</summary>
    private void scrollTo(int row, float height)
    {
        var contents = area.Content!.Rect;
        area.ScrollTo(new Rect(contents.XMin, contents.YMax - (row * shape.Pitch) - height, contents.Width, height));
    }

    private int within(int index) => Math.Clamp(index, 0, Math.Max(0, count - 1));

    /// <param name="contents">Where the contents are.</param>
    private int rowAt(float contents) => Math.Clamp(
        (int)MathF.Round((contents + area.Content!.Rect.YMax - area.Viewport!.Rect.YMax) / shape.Pitch), 0, Math.Max(0, shape.RowsOf(count) - 1));
}
