namespace vrk.engine.ui;

/// <summary>
/// Has the scroll area on the same object rest at whole pages only. A page is as large as the window; they lie in the
/// direction in which the area scrolls, the first at the left or at the top.
/// </summary>
public class ScrollPages : Component, IFollower
{
    /// <summary>How far ahead a quick drag counts, in seconds.</summary>
    private const float swing = 0.2f;

    private ScrollArea? area;
    private int page;
    private bool isNew;

    /// <summary>The page that is in sight or on its way there, from 0.</summary>
    [Authored]
    public int Page
    {
        get => page;
        set
        {
            if (!IsPlaced)
            {
                page = value;
            }
            else if (area.Exists())
            {
                goTo(value);
            }
        }
    }

    /// <summary>Another page comes into sight.</summary>
    [Authored]
    public SceneEvent<int> OnChanged { get; } = new();

    public int Count { get; private set; } = 1;

    private LayoutAxis axis => area!.Horizontal ? LayoutAxis.Horizontal : LayoutAxis.Vertical;

    public void Next() => Page++;

    public void Previous() => Page--;

    void IFollower.Follow()
    {
        if (!area.Exists() || !area.Viewport.Exists())
        {
            return;
        }

        // A last page that is nearly empty is one all the same.
        Count = 1 + (int)MathF.Ceiling((area.Hidden(axis) / area.Viewport.Size[(int)axis]) - 0.01f);

        if (isNew)
        {
            isNew = false;
            page = Math.Clamp(page, 0, Count - 1);
            area.SetPosition(axis, positionOf(page));
        }
        else if (!area.IsMoving)
        {
            goTo(nearest(0));
        }
    }

    /// <summary>Goes to the page that a drag was meant for.</summary>
    /// <param name="velocity">Of the contents, in units per second.</param>
    internal void Settle(Vector2 velocity)
    {
        var way = velocity[(int)axis] * swing;
        goTo(nearest(axis == LayoutAxis.Horizontal ? -way : way));
    }

    internal override void Switched(bool on)
    {
        Object.Game.Ui.Switch(this, on);
        area = Object.GetComponent<ScrollArea>();
        isNew = on;
    }

    private void goTo(int wanted)
    {
        wanted = Math.Clamp(wanted, 0, Count - 1);
        area!.GlideTo(axis, positionOf(wanted));

        if (wanted != page)
        {
            page = wanted;
            OnChanged.Invoke(page);
        }
    }

    private float positionOf(int number)
    {
        var part = area!.Hidden(axis) is > 0 and var hidden ? startOf(number) / hidden : 0;
        return axis == LayoutAxis.Horizontal ? part : 1 - part;
    }

    /// <summary>How far the contents are on when a page shows. The last one ends where they end.</summary>
    private float startOf(int number) => MathF.Min(number * area!.Viewport!.Size[(int)axis], area.Hidden(axis));

    /// <param name="ahead">Counted as if the contents had gone on by so much.</param>
    private int nearest(float ahead)
    {
        var position = axis == LayoutAxis.Horizontal ? area!.HorizontalPosition : 1 - area!.VerticalPosition;
        var place = (position * area.Hidden(axis)) + ahead;
        var found = 0;

        for (var number = 1; number < Count; number++)
        {
            found = MathF.Abs(startOf(number) - place) < MathF.Abs(startOf(found) - place) ? number : found;
        }

        return found;
    }
}
