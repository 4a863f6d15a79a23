namespace vrk.engine.ui;

/// <summary>
/// Gives rectangles their places and sizes: what layout groups hold, and what is as large as its contents. Runs before each
/// picture is drawn, for what has changed since the last one.
/// </summary>
public sealed class Layout
{
    /// <summary>Things that change each other's sizes without end would otherwise stop the frame for good.</summary>
    private const int mostRounds = 16;

    private readonly List<LayoutNode> due = [];
    private RectTransform? placing;
    private bool updating;

    internal Layout()
    {
    }

    /// <summary>Brings everything into its place at once, for code that needs to know a size or a place in the middle of a frame.</summary>
    public void Update()
    {
        if (updating || due.Count == 0)
        {
            return;
        }

        updating = true;

        try
        {
            // Grows while it is walked.
            for (var i = 0; i < due.Count; i++)
            {
                arrange(due[i]);
            }
        }
        finally
        {
            foreach (var node in due)
            {
                node.Queued = false;
                node.Rounds = 0;
            }

            due.Clear();
            placing = null;
            updating = false;
        }
    }

    /// <summary>
    /// Something about this object may call for another size: its text, its children, whether it is active. The groups that
    /// hold it are arranged again.
    /// </summary>
    public void Changed(Transform at)
    {
        var top = at;
        top.Object.Layout?.Forget();

        while (top.Parent is RectTransform { Object.Layout: { Group: not null } above } parent && top.Object.Layout is not { Ignored: true })
        {
            top = parent;
            above.Forget();
        }

        if (top.Object.Layout is { IsActor: true, Rect: not null } node)
        {
            enqueue(node);
        }
    }

    /// <summary>The same for a component, which may not have an object yet.</summary>
    internal static void Tell(Component changed) => changed.Owner?.Game.Layout.Changed(changed.Transform);

    /// <summary>The rectangle has another size than before.</summary>
    internal void Resized(RectTransform rect, bool wider)
    {
        if (rect != placing)
        {
            Changed(rect);
        }
        else
        {
            rect.Object.Layout?.Resized(wider);
        }
    }

    /// <summary>Puts an item into its place in a group, in one direction.</summary>
    /// <param name="item">Hangs on the group's upper left corner from now on.</param>
    /// <param name="axis">The direction.</param>
    /// <param name="start">From the left or from the top.</param>
    /// <param name="size">The new size.</param>
    internal void Place(RectTransform item, LayoutAxis axis, float start, float size)
    {
        var index = (int)axis;
        var (anchorMin, anchorMax, delta, position) = (item.AnchorMin, item.AnchorMax, item.SizeDelta, item.AnchoredPosition);
        var pivot = item.Pivot[index];
        anchorMin[index] = anchorMax[index] = index;
        delta[index] = size;
        position[index] = axis == LayoutAxis.Horizontal ? start + (size * pivot) : -start - (size * (1 - pivot));
        placing = item;
        item.Place(anchorMin, anchorMax, item.Pivot, delta, position);
        placing = null;
    }

    private void enqueue(LayoutNode node)
    {
        if (!node.Queued)
        {
            node.Queued = true;
            due.Add(node);
        }
    }

    private void arrange(LayoutNode node)
    {
        // From here on, a change calls for another round.
        node.Queued = false;

        if (node is not { Rect: { Life: Life.Alive, Object.ActiveInHierarchy: true } rect, IsActor: true })
        {
            return;
        }

        if (++node.Rounds > mostRounds)
        {
            Log.Error($"The layout changes its own sizes again and again. It stays as it is after {mostRounds} rounds.", rect);
            return;
        }

        for (var axis = LayoutAxis.Horizontal; axis <= LayoutAxis.Vertical; axis++)
        {
            placing = rect;
            node.TakeOwnSize(axis);
            placing = null;
            node.Arrange(axis);
        }
    }
}
