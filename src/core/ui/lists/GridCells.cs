namespace vrk.core.ui.lists;

/// <summary>
/// The cells of a <see cref="ScrollGrid"/>. Each keeps its item while that is near, wherever it moves in the list: so a change costs no
/// more than the items that it brings into sight. In the tree they stand in the order of the list, which Tab follows.
/// </summary>
internal sealed class GridCells(SceneObject template, RectTransform contents, GridItems items)
{
    private readonly List<GridCell> all = [];

    /// <summary>For each item from <see cref="first"/> on.</summary>
    private readonly List<GridCell?> shown = [];

    private readonly List<GridCell> spare = [];

    /// <summary>What the contents hold besides cells. It stands after them.</summary>
    private readonly int others = contents.ChildCount;

    private int first;

    public int Count => all.Count;

    private int lastPlace => contents.ChildCount - others - 1;

    /// <summary>The cell of an item; null if it is not near.</summary>
    public GridCell? At(int index) => index >= first && index < first + shown.Count ? shown[index - first] : null;

    /// <summary>The cell that shows an item; null if it is not near.</summary>
    public GridCell? Of(object item)
    {
        foreach (var cell in shown)
        {
            if (ReferenceEquals(cell!.Item, item))
            {
                return cell;
            }
        }

        return null;
    }

    /// <summary>The cell of an item. One that is far away gets one until the list is next shown anew, or for as long as the player is on it.</summary>
    public GridCell Bring(object item, int index, in GridShape shape)
    {
        if (all.Find(cell => cell.Index >= 0 && ReferenceEquals(cell.Item, item)) is { } known)
        {
            return known;
        }

        var cell = all.Find(static cell => cell.Index < 0) ?? Make();
        cell.Show(item, index, shape);
        return cell;
    }

    /// <summary>The cell in which something lies; null if it lies elsewhere.</summary>
    public GridCell? Around(SceneObject? thing)
    {
        var node = thing.Exists() ? thing.Transform : null;

        while (node.Exists() && node.Parent != contents)
        {
            node = node.Parent;
        }

        foreach (var cell in all)
        {
            if (cell.Place == node)
            {
                return cell;
            }
        }

        return null;
    }

    /// <summary>Makes a cell for later.</summary>
    public GridCell Make()
    {
        var copy = template.Copy(contents);
        copy.Transform.SiblingIndex = lastPlace;
        var cell = new GridCell(copy);
        cell.Hide();
        all.Add(cell);
        return cell;
    }

    /// <summary>Shows the items from one place in the list to another.</summary>
    /// <param name="held">A cell that keeps its item, even if that is elsewhere.</param>
    /// <param name="isOther">Whether the list has changed, so that items may have moved.</param>
    public void Show(int from, int to, in GridShape shape, GridCell? held, bool isOther)
    {
        first = from;
        shown.Clear();
        spare.Clear();

        for (var index = from; index < to; index++)
        {
            shown.Add(null);
        }

        if (held is not null)
        {
            take(held, held.Index);
        }

        foreach (var cell in all)
        {
            if (cell != held && !take(cell, isOther ? find(cell) : cell.Index))
            {
                spare.Add(cell);
            }
        }

        fill(shape, isOther);

        foreach (var cell in spare)
        {
            if (cell.Index >= 0)
            {
                cell.Hide();
            }
        }
    }

    private bool take(GridCell cell, int index)
    {
        if (!isFree(index))
        {
            return false;
        }

        shown[index - first] = cell;
        return true;
    }

    private bool isFree(int index) => index >= first && index < first + shown.Count && shown[index - first] is null;

    /// <summary>Where the item of a cell is now, if it is among those to be shown; else −1.</summary>
    private int find(GridCell cell)
    {
        if (isFree(cell.Index) && ReferenceEquals(items[cell.Index], cell.Item))
        {
            return cell.Index;
        }

        for (var index = first; index < first + shown.Count; index++)
        {
            if (isFree(index) && ReferenceEquals(items[index], cell.Item))
            {
                return index;
            }
        }

        return -1;
    }

    private void fill(in GridShape shape, bool isOther)
    {
        var (firstKept, lastKept) = (shown.FindIndex(static cell => cell is not null), shown.FindLastIndex(static cell => cell is not null));

        for (var i = 0; i < shown.Count; i++)
        {
            if (shown[i] is not { } cell)
            {
                cell = shown[i] = spare.Count > 0 ? takeSpare() : Make();
                cell.Show(items[first + i], first + i, shape);
            }
            else if (isOther)
            {
                cell.Show(cell.Item!, first + i, shape);
            }

            if (i > lastKept)
            {
                cell.Place.SiblingIndex = lastPlace;
            }
        }

        for (var i = firstKept - 1; i >= 0; i--)
        {
            shown[i]!.Place.SiblingIndex = 0;
        }

        if (!isInOrder())
        {
            foreach (var cell in shown)
            {
                cell!.Place.SiblingIndex = lastPlace;
            }
        }
    }

    private GridCell takeSpare()
    {
        var cell = spare[^1];
        spare.RemoveAt(spare.Count - 1);
        return cell;
    }

    private bool isInOrder()
    {
        var next = 0;

        foreach (var child in contents.Children)
        {
            next += next < shown.Count && shown[next]!.Place == child ? 1 : 0;
        }

        return next == shown.Count;
    }
}
