using vrk.core.data;
using vrk.engine.ui;

namespace vrk.core.ui.lists;

/// <summary>The part of a list that a <see cref="ScrollGrid"/> shows: where the player is in it, and which items have cells.</summary>
internal sealed class GridWindow(ScrollArea area, SceneObject template, GridItems items)
{
    /// <summary>How many rows are kept on either side of those in sight.</summary>
    private const int rowsAhead = 2;

    private readonly GridCells cells = new(template, area.Content!, items);

    private readonly EarlierPlaces earlier = new();

    /// <summary>What lies in the contents behind the items.</summary>
    private readonly Transform[] others = [.. area.Content!.Children];

    /// <summary>Whether the player uses controls in the cells.</summary>
    private readonly bool hasControls = template.GetComponentInChildren<Selectable>(includeInactive: true).Exists();

    private readonly bool hasMarks = template.GetComponent<IListItem>().Exists();

    /// <summary>How many of the <see cref="others"/> are there at the moment.</summary>
    private int shownOthers;

    private Vector2 size;

    /// <summary>The list as it is shown; null before the first time.</summary>
    private (IVersionedModel? Source, ulong Version)? shownState;

    /// <summary>The items that have cells.</summary>
    private (int From, int To) near;

    public GridShape Shape { get; private set; }

    public bool HasControls => hasControls;

    /// <summary>Whether cells only tell something: they can't even show that the player is on them.</summary>
    public bool AreOnlyRead => !hasControls && !hasMarks;

    /// <summary>Whether the list is shown as it is now.</summary>
    public bool IsCurrent => shownState == items.State;

    /// <summary>The first row of which more than half is in sight.</summary>
    public int TopRow => rowAt(scrolled);

    public int RowsInSight => Shape.RowsWithin(size.Y);

    /// <summary>
    /// The cell whose control is selected. It keeps its item, or Enter would mean another one as soon as the player scrolls.
    /// </summary>
    public GridCell? Held => hasControls && EventSystem.Current is var events && events.Exists() ? cells.Around(events.Selected) : null;

    /// <summary>What the player has chosen in the list, if its data says so.</summary>
    private DataComposition? chosen =>
        area.Object.GetComponentInParents<SubscriptionProvider>() is var list && list.Exists() ? list.Data?.TryGetOne<SelectedData>()?.Selected : null;

    /// <summary>How much of the contents lies above the window.</summary>
    private float scrolled => area.Content!.LocalPosition.Y + area.Content.Rect.YMax - area.Viewport!.Rect.YMax;

    private int mostCells => ((int)(size.Y / Shape.Pitch) + 2 + (2 * rowsAhead)) * Shape.Columns;

    /// <summary>The cell of an item; null if it is not near.</summary>
    public GridCell? At(int index) => cells.At(index);

    /// <summary>Brings the cells in line with the list and the window's size.</summary>
    /// <param name="current">The item on which the player is; null if they are on none, or on a control in a cell.</param>
    /// <returns>Where that is now.</returns>
    public int? Update(float leastWidth, float spacing, int? current)
    {
        if (!IsCurrent || size != area.Viewport!.Size || shownOthers != countOthers())
        {
            current = arrange(leastWidth, spacing, current);
        }
        else if (items.Count == 0)
        {
            makeRow();
        }

        Show();
        return current;
    }

    /// <summary>Shows what is near now.</summary>
    public void Show()
    {
        if (near != findNear())
        {
            present(isOther: false);
        }
    }

    /// <summary>Has the control on which the player is belong to another item.</summary>
    public void Take(GridCell held, int index)
    {
        held.Show(items[index], index, Shape);
        present(isOther: false);
    }

    /// <summary>The row that will be the first in sight when all movement is over.</summary>
    public int FindNextTopRow() => rowAt(scrolled + area.WayLeft.Y);

    /// <summary>Brings a row into sight with the space around it.</summary>
    public void ScrollTo(int row) => scrollTo(edgeOf(row), edgeOf(row + 1) - edgeOf(row));

    /// <summary>Has a row be the first in sight, as far as the list allows.</summary>
    public void ScrollToTop(int row) => scrollTo(edgeOf(Math.Clamp(row, 0, Math.Max(0, Shape.RowsOf(items.Count + shownOthers) - RowsInSight))), size.Y);

    /// <summary>As <see cref="ScrollToTop"/>, but without a way there.</summary>
    public void JumpTo(int row) =>
        area.VerticalPosition = 1 - MathF.Min(1, row * Shape.Pitch / MathF.Max(1, area.Content!.Size.Y - size.Y));

    /// <summary>The item under a pointer; −1 if there is none.</summary>
    public int IndexAt(PointerEvent pointer)
    {
        if (!ScreenPoints.TryFind(area.Content!, pointer.Position, pointer.PressCamera, out var point))
        {
            return -1;
        }

        var contents = area.Content!.Rect;
        var index = Shape.IndexAt(new Vector2(point.X - contents.XMin, contents.YMax - point.Y));
        return index < items.Count ? index : -1;
    }

    /// <summary>The item that the player has clicked; −1 if there is none, or no longer.</summary>
    public int IndexClicked(PointerEvent pointer) =>
        findAimed(pointer, pointer.PressPosition, pointer.ClickTime) is { } aimed ? aimed.Index : IndexAt(pointer);

    /// <inheritdoc cref="ScrollGrid.FindAimed"/>
    public PointerHit FindAimed(PointerEvent pointer, Vector2 point, double time)
    {
        if (findAimed(pointer, point, time) is not var (index, before))
        {
            return pointer.Hit;
        }

        if (index < 0)
        {
            return pointer.Hit with { Object = area.Object };
        }

        var cell = cells.Bring(items[index], index, Shape);
        var way = ScreenPoints.AreaOf(cell.Place).Center - before.Center;
        return way == default ? pointer.Hit : pointer.EventSystem.HitWithin(cell.Place, point + way, pointer.Hit.Camera);
    }

    /// <summary>The item for which a press is meant, −1 if that has gone, and where it lay. Null if it is meant for what lies there now.</summary>
    private (int Index, Rect Area)? findAimed(PointerEvent pointer, Vector2 point, double time)
    {
        if (earlier.Find(point, time) is not var (item, place))
        {
            return null;
        }

        var now = IndexAt(pointer);
        var index = items.Find(item, Math.Max(0, now));

        // Where all is new, nothing has slid under the pointer.
        return index >= 0 || (now >= 0 && earlier.Knows(items[now])) ? (index, place) : null;
    }

    /// <summary>Where the space above a row begins, in the middle between the rows: nothing of the one before is to be seen.</summary>
    private float edgeOf(int row) => row == 0 ? 0 : (row * Shape.Pitch) + (Shape.Spacing / 2);

    private int countOthers()
    {
        var count = 0;

        foreach (var other in others)
        {
            count += other.Object.ActiveSelf ? 1 : 0;
        }

        return count;
    }

    private void scrollTo(float top, float height)
    {
        var contents = area.Content!.Rect;
        area.ScrollTo(new Rect(contents.XMin, contents.YMax - top - height, contents.Width, height));
    }

    private int? arrange(float leastWidth, float spacing, int? current)
    {
        earlier.Note(cells, near.From, near.To);
        var isResized = Shape.Columns > 0 && size != area.Viewport!.Size;
        var firstItem = isResized ? TopRow * Shape.Columns : 0;
        var held = Held;
        var shown = held ?? (current is { } place ? cells.At(place) : null);
        var way = isResized || shownState?.Source != items.State.Source ? 0 : findWay(shown ?? (chosen is { } wanted ? cells.Of(wanted) : null));
        (shownState, size) = (items.State, area.Viewport!.Size);
        Shape = GridShape.Fit(size, ((RectTransform)template.Transform).Size, leastWidth, spacing);
        var content = area.Content!;
        shownOthers = 0;

        foreach (var other in others)
        {
            if (other.Object.ActiveSelf)
            {
                Shape.Put((RectTransform)other, items.Count + shownOthers++);
            }
        }

        content.SetSize(content.Size with { Y = Shape.HeightOf(items.Count + shownOthers) });

        if (isResized)
        {
            // What the player looks at stays in sight.
            JumpTo(firstItem / Shape.Columns);
        }
        else if (way != 0)
        {
            area.GrewAbove(Math.Clamp(way * Shape.Pitch, -scrolled, MathF.Max(0, content.Size.Y - size.Y - scrolled)));
        }

        if (shown is not null && items.Count > 0)
        {
            // If the item on which the player is has gone, the next one takes its place.
            var index = items.Find(shown.Item, shown.Index);
            index = index < 0 ? items.Within(shown.Index) : index;
            current = index;
            held?.Show(items[index], index, Shape);
        }

        present(isOther: true);
        return current;
    }

    /// <summary>
    /// By how many rows the list has grown above what should stay in its place: the cell that matters to the player, or else the first in
    /// sight. Whoever is at the top sees what comes there.
    /// </summary>
    private int findWay(GridCell? current)
    {
        var (first, end) = (TopRow * Shape.Columns, (TopRow + RowsInSight) * Shape.Columns);

        if (current is not null && current.Index >= first && current.Index < end && findRows(current) is { } way)
        {
            return way;
        }

        for (var index = first; scrolled > 1 && index < end; index++)
        {
            if (cells.At(index) is { } cell && findRows(cell) is { } grown)
            {
                return grown;
            }
        }

        return 0;
    }

    /// <summary>How many rows further down the item of a cell is now; null if it is gone.</summary>
    private int? findRows(GridCell cell) =>
        items.Find(cell.Item, cell.Index) is >= 0 and var index ? (index / Shape.Columns) - (cell.Index / Shape.Columns) : null;

    private void present(bool isOther)
    {
        near = findNear();
        cells.Show(near.From, near.To, Shape, items.Count > 0 ? Held : null, isOther);
    }

    private (int From, int To) findNear()
    {
        var from = Math.Min(Math.Max(0, TopRow - rowsAhead) * Shape.Columns, items.Count);
        return (from, Math.Min(from + mostCells, items.Count));
    }

    /// <summary>Makes cells while there is nothing to show: one row in each frame, so that none takes long.</summary>
    private void makeRow()
    {
        for (var most = Math.Min(mostCells, cells.Count + Shape.Columns); cells.Count < most;)
        {
            cells.Make();
        }
    }

    /// <param name="position">How far the contents are scrolled down.</param>
    private int rowAt(float position) =>
        Math.Clamp((int)MathF.Round(position / Shape.Pitch), 0, Math.Max(0, Shape.RowsOf(items.Count) - 1));
}
