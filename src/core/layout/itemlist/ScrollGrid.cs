using vrk.engine.ui;

namespace vrk.core.layout.itemlist;

/// <summary>
/// Shows the items of the <see cref="ItemList"/> on its object in rows of equal cells, which the <see cref="ScrollArea"/> beside
/// it moves. There are only as many cells as can be seen, and a few rows more so that these can get ready; they show other
/// items as the player scrolls. Keys and gamepads walk from item to item.
/// </summary>
public sealed class ScrollGrid : Selectable, IClickHandler, ISubmitHandler
{
    /// <summary>How many rows are kept on either side of those in sight.</summary>
    private const int rowsAhead = 2;

    /// <summary>Cells shrink down to this part if only then the last row in sight is whole.</summary>
    private const float mostShrinking = 0.88f;

    /// <summary>Each item has its own place among them, which it keeps while it is near: the index counts round the list.</summary>
    private readonly List<IListItem> cells = [];

    [Authored]
    private SceneObject template = null!;

    /// <summary>Cells grow beyond this to fill the row, as a whole.</summary>
    [Authored]
    private float leastWidth = 100;

    /// <summary>Between the cells and around them, at least.</summary>
    [Authored]
    private float spacing = 16;

    private ItemList list = null!;
    private ScrollArea area = null!;
    private Vector2 window;
    private ulong version;
    private Vector2 cell;
    private float gap;
    private int columns = 1;
    private int first;
    private int goalRow;
    private bool isPlaced;

    /// <summary>The player clicked an item, or submitted the one on which they are.</summary>
    [Authored]
    public SceneEvent<object> OnChosen { get; } = new();

    /// <summary>The item on which the player is who walks by keys.</summary>
    public int Current { get; private set; }

    private int count => list.Data.Count;

    private int rows => (count + columns - 1) / columns;

    private float pitch => cell.Y + spacing;

    private int rowsInSight => Math.Max(1, (int)((window.Y - spacing) / pitch));

    /// <summary>How far the contents have moved up.</summary>
    private float scrolled =>
        area.Content!.LocalPosition.Y + area.Content.Rect.YMax - area.Viewport!.Rect.YMax;

    public void ScrollToTop() => area.VerticalPosition = 1;

    public void HandleClick(PointerEvent pointer)
    {
        if (pointer.Button == PointerButton.Left && IsInteractable() && tryFind(pointer, out var index))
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

        // What else is selected may want the keys for itself.
        if (!selected.Exists() || selected == Object || isWriting)
        {
            foreach (var (key, _) in Engine.Current.Input.Keyboard.Strokes)
            {
                use(key, isWriting);
            }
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
            (version, window) = (list.Version, viewport.Size);
            arrange();
        }

        show();
    }

    protected override void OnSelect(UiEvent cause)
    {
        var row = Current / columns;
        var firstRow = rowAt(scrolled);

        if (row < firstRow || row >= firstRow + rowsInSight)
        {
            Current = Math.Clamp(firstRow * columns, 0, Math.Max(0, count - 1));
        }
    }

    protected override bool OnMove(MoveEvent move)
    {
        var next = Current + move.Direction switch
        {
            MoveDirection.Left => -1,
            MoveDirection.Right => 1,
            MoveDirection.Up => -columns,
            _ => columns,
        };

        // Upwards from the first row the player leaves the grid.
        if (count == 0 || next < 0)
        {
            return false;
        }

        walkTo(next);
        return true;
    }

    /// <summary>Works out the size of the cells, and makes as many as are needed.</summary>
    private void arrange()
    {
        var shape = ((RectTransform)template.Transform).Size;
        var room = window.X - spacing;
        columns = Math.Max(1, (int)(room / (leastWidth + spacing)));

        // Whole units stay exact, however far down a row is.
        var width = MathF.Floor((room / columns) - spacing);
        var ratio = shape.Y / shape.X;
        var wholeRows = MathF.Max(1, MathF.Round((window.Y - spacing) / ((width * ratio) + spacing)));
        var fittingWidth = MathF.Floor((((window.Y - spacing) / wholeRows) - spacing) / ratio);
        width = fittingWidth < width && fittingWidth >= width * mostShrinking ? fittingWidth : width;
        cell = new Vector2(width, MathF.Floor(width * ratio));
        gap = (window.X - (columns * width)) / (columns + 1);
        var content = area.Content!;
        content.SetSize(content.Size with { Y = spacing + (rows * pitch) });
        Current = Math.Clamp(Current, 0, Math.Max(0, count - 1));

        for (var needed = ((int)(window.Y / pitch) + 2 + (2 * rowsAhead)) * columns; cells.Count < needed;)
        {
            var made = template.Copy(content).GetComponent<IListItem>()!;
            made.Index = -1;
            cells.Add(made);
        }

        foreach (var item in cells)
        {
            item.Index = -1;
        }

        isPlaced = true;
    }

    private void follow(Vector2 position)
    {
        if (isPlaced)
        {
            show();
        }
    }

    private void show()
    {
        first = Math.Max(0, rowAt(scrolled) - rowsAhead) * columns;
        var marked = CurrentState == ControlState.Focused ? Current : -1;

        for (var i = 0; i < cells.Count; i++)
        {
            var index = first + i;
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
            var scale = cell.X / place.Size.X;
            place.AnchorMin = place.AnchorMax = new Vector2(0, 1);
            place.Pivot = new Vector2(0.5f);
            place.LocalScale = new Vector3(scale, scale, 1);
            place.AnchoredPosition = cornerOf(index) + new Vector2(cell.X / 2, -cell.Y / 2);
            item.Data = list.Data[index];
        }
    }

    /// <summary>The upper left corner, from that of the contents.</summary>
    private Vector2 cornerOf(int index) =>
        new(gap + (index % columns * (cell.X + gap)), -spacing - (index / columns * pitch));

    private int rowAt(float distance) => Math.Clamp((int)((distance - spacing + 1) / pitch), 0, Math.Max(0, rows - 1));

    private bool tryFind(PointerEvent pointer, out int index)
    {
        index = -1;

        if (ScreenPoints.TryFind(area.Content!, pointer.Position, pointer.PressCamera, out var point))
        {
            var (x, y) = (point.X - area.Content!.Rect.XMin - gap, area.Content.Rect.YMax - point.Y - spacing);
            var column = (int)MathF.Floor(x / (cell.X + gap));
            index = ((int)MathF.Floor(y / pitch) * columns) + column;
            var isOnCell = x >= 0 && y >= 0 && column < columns && x % (cell.X + gap) <= cell.X && y % pitch <= cell.Y;
            return isOnCell && index < count;
        }

        return false;
    }

    private void use(Key key, bool isWriting)
    {
        var from = area.IsMoving ? goalRow : rowAt(scrolled);
        int? row = key switch
        {
            Key.PageUp => from - rowsInSight,
            Key.PageDown => from + rowsInSight,
            Key.Home when !isWriting => 0,
            Key.End when !isWriting => rows,
            _ => null,
        };

        if (row is not { } wanted || count == 0)
        {
            return;
        }

        goalRow = Math.Clamp(wanted, 0, Math.Max(0, rows - rowsInSight));

        if (CurrentState == ControlState.Focused)
        {
            Current = Math.Clamp(key == Key.End ? count - 1 : (wanted * columns) + (Current % columns), 0, count - 1);
        }

        area.ScrollTo(areaOf(goalRow, rowsInSight));
    }

    private void walkTo(int index)
    {
        Current = Math.Min(index, count - 1);
        area.ScrollTo(areaOf(Current / columns, 1));
    }

    /// <summary>The place of some rows in the contents, with the space around them.</summary>
    private Rect areaOf(int row, int length)
    {
        var contents = area.Content!.Rect;
        var height = (length * pitch) + spacing;
        return new Rect(contents.XMin, contents.YMax - (row * pitch) - height, contents.Width, height);
    }
}
