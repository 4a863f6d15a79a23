using vrk.engine.drawing;

namespace vrk.engine.ui;

public enum ScrollLimit
{
    /// <summary>The contents can be dragged a little over their ends and come back.</summary>
    Elastic,

    /// <summary>They stop at their ends.</summary>
    Hard,

    None,
}

/// <summary>
/// Shows a part of something larger, which the player moves by dragging, with the wheel or with scroll bars. Positions run
/// from 0 at the left and at the bottom to 1 at the right and at the top. What is in sight as a whole lies at the top left.
/// Contents that stand at their right or lower end stay there when they grow.
/// </summary>
public class ScrollArea : Component, IControl, IMotion, IFollower, IBeforeDragHandler, IDragBeginHandler, IDragHandler, IDragEndHandler,
    IScrollHandler
{
    /// <summary>How fast the contents go past a finger so that nobody can aim at one of them, in units per second.</summary>
    private const float tooFast = 100;

    private readonly ScrollPlace place = new();
    private readonly ScrollMotion motion;
    private readonly ScrollEnd end;
    private (int Pointer, Vector2 Point, Vector2 Contents)? drag;
    private Vector2? told;
    private bool isNew;

    public ScrollArea()
    {
        motion = new ScrollMotion(place);
        end = new ScrollEnd(place);
    }

    /// <summary>What moves. Its parent is the window through which it is seen.</summary>
    [Authored]
    public RectTransform? Content
    {
        get => place.Content;
        set => place.Content = value;
    }

    [Authored]
    public bool Horizontal { get; set; }

    [Authored]
    public bool Vertical { get; set; } = true;

    [Authored]
    public ScrollLimit Limit { get; set; }

    /// <summary>Whether the contents move on for a while when they are let go.</summary>
    [Authored]
    public bool Inertia { get; set; } = true;

    /// <summary>How far one notch of the wheel goes.</summary>
    [Authored]
    public float WheelStep { get; set; } = 80;

    /// <summary>Shows only while there is something to scroll.</summary>
    [Authored]
    public ScrollBar? HorizontalBar { get; set; }

    /// <inheritdoc cref="HorizontalBar"/>
    [Authored]
    public ScrollBar? VerticalBar { get; set; }

    /// <summary>The contents moved, or there are more or less of them.</summary>
    [Authored]
    public SceneEvent<Vector2> OnChanged { get; } = new();

    public RectTransform? Viewport => place.Window;

    public bool IsDragged => drag is not null;

    /// <summary>Whether the contents are being dragged or move by themselves.</summary>
    public bool IsMoving => motion.IsMoving;

    /// <summary>How far the contents will still move towards the place that they were sent to.</summary>
    public Vector2 WayLeft => motion.Goal is { } goal ? goal - place.Content!.AnchoredPosition : default;

    /// <summary>0 shows the left end, 1 the right one; beyond while the contents are dragged over an end.</summary>
    public float HorizontalPosition
    {
        get => position(LayoutAxis.Horizontal);
        set => SetPosition(LayoutAxis.Horizontal, value);
    }

    /// <summary>0 shows the bottom, 1 the top.</summary>
    public float VerticalPosition
    {
        get => position(LayoutAxis.Vertical);
        set => SetPosition(LayoutAxis.Vertical, value);
    }

    /// <summary>Brings something that lies in the contents wholly into sight, on the shortest way.</summary>
    public void ScrollTo(RectTransform item) => scrollTo(item, null);

    /// <summary>The same for a part of the contents, given in their own space.</summary>
    public void ScrollTo(Rect part)
    {
        if (Content.Exists())
        {
            scrollTo(Content, part);
        }
    }

    /// <summary>Has every scroll area that holds something bring it into sight.</summary>
    public static void Reveal(SceneObject? thing)
    {
        if (!thing.Exists() || thing.Transform is not RectTransform item)
        {
            return;
        }

        for (var node = item.Parent; node.Exists(); node = node.Parent)
        {
            if (node.Object.TryGetComponent<ScrollArea>(out var area) && area.Content.Exists() && item.IsWithin(area.Content))
            {
                area.ScrollTo(item);
            }
        }
    }

    /// <summary>
    /// Keeps in its place what is in sight, after contents have come above it; or gone from there, if the height is negative.
    /// </summary>
    public void GrewAbove(float height)
    {
        if (place.IsReady)
        {
            place.Content!.AnchoredPosition += new Vector2(0, height);
            drag = drag is { } begun ? begun with { Contents = begun.Contents + new Vector2(0, height) } : null;
            motion.GrewAbove(height);
            end.GrewAbove(height);
        }
    }

    /// <summary>Ends all movement where it is.</summary>
    public void Stop() => motion.Stop();

    public void HandleBeforeDrag(PointerEvent pointer)
    {
        // A second finger or a palm leaves it to the first.
        if (pointer.Button == PointerButton.Left && !IsDragged)
        {
            // A finger that comes down on what goes past it only holds that up.
            pointer.CanClick &= pointer.Id < 0 || motion.Velocity.Length() < tooFast;
            Stop();
        }
    }

    /// <summary>A drag in a direction in which the area doesn't scroll is for one around it that does.</summary>
    public void HandleDragBegin(PointerEvent pointer)
    {
        if (findAround(pointer.Position - pointer.PressPosition) is var around && around.Exists())
        {
            pointer.Dragged = around.Object;
            UiEvents.DragBegin.Send(around.Object, pointer);
            return;
        }

        // From where it was pressed: what is under the finger stays there.
        if (pointer.Button == PointerButton.Left && !IsDragged && place.IsReady && find(pointer, pointer.PressPosition, out var point))
        {
            drag = (pointer.Id, point, place.Content!.AnchoredPosition);
            motion.BeginDrag();
            Object.Game.Ui.Start(this);
        }
    }

    public void HandleDrag(PointerEvent pointer)
    {
        if (drag is { } begun && begun.Pointer == pointer.Id && place.IsReady && find(pointer, pointer.Position, out var point))
        {
            place.Content!.AnchoredPosition = begun.Contents + ((point - begun.Point) * mask());
            place.HoldBack(Limit);
        }
    }

    public void HandleDragEnd(PointerEvent pointer)
    {
        if (drag is { } begun && begun.Pointer == pointer.Id)
        {
            drag = null;
            motion.EndDrag(Inertia);

            if (Object.TryGetComponent<ScrollPages>(out var pages) && pages.ActiveAndEnabled)
            {
                pages.Settle(motion.Velocity);
            }
        }
    }

    /// <summary>Where all is in sight, the wheel is for what lies around.</summary>
    public void HandleScroll(PointerEvent pointer)
    {
        var way = new Vector2(-pointer.Scroll.X, -pointer.Scroll.Y);
        way = Vertical ? way : new Vector2(way.X - way.Y, 0);
        way *= mask() * new Vector2(place.Hidden(LayoutAxis.Horizontal) > 0 ? 1 : 0, place.Hidden(LayoutAxis.Vertical) > 0 ? 1 : 0);

        if (way != default && place.IsReady)
        {
            glideTo((motion.Goal ?? place.Content!.AnchoredPosition) + (way * WheelStep));
        }
        else if (Transform.Parent.Exists())
        {
            UiEvents.Scroll.SendUp(Transform.Parent.Object, pointer);
        }
    }

    bool IMotion.Step(float seconds) => place.IsReady && motion.Step(seconds, Limit);

    void IFollower.Follow()
    {
        if (!place.IsReady)
        {
            return;
        }

        if (!IsMoving && Limit != ScrollLimit.None && place.Overshoot() * mask() is var way && way != default)
        {
            // The contents or the window changed their size. Nobody should see a new list come into its place.
            if (isNew || Limit == ScrollLimit.Hard)
            {
                place.Content!.AnchoredPosition += way;
            }
            else
            {
                glideTo(place.Content!.AnchoredPosition + way);
            }
        }

        keepAtEnd();
        isNew = false;
        show(HorizontalBar, LayoutAxis.Horizontal);
        show(VerticalBar, LayoutAxis.Vertical);
        tell();
    }

    /// <summary>How much of the contents is out of sight.</summary>
    internal float Hidden(LayoutAxis axis) => place.Hidden(axis);

    internal void SetPosition(LayoutAxis axis, float value)
    {
        Object.Game.Layout.Update();

        if (place.IsReady && place.Hidden(axis) > 0 && place.Position(axis) != value)
        {
            Stop();
            told ??= now();
            place.Content!.AnchoredPosition += place.WayTo(axis, value);
            tell();
        }
    }

    internal void GlideTo(LayoutAxis axis, float position)
    {
        if (place.WayTo(axis, position) is var way && way.Length() > 0.01f)
        {
            glideTo(place.Content!.AnchoredPosition + way);
        }
    }

    internal override void Switched(bool on)
    {
        (Object.Look ??= new Look()).Switch(this, on);
        Object.Game.Ui.Switch(this, on);
        Object.Game.Ui.Stop(this);
        listen(HorizontalBar, moveAcross, on);
        listen(VerticalBar, moveUp, on);
        Stop();
        end.Forget();
        drag = null;
        isNew = on;
    }

    private void keepAtEnd()
    {
        var goal = motion.Goal ?? place.Content!.AnchoredPosition;

        // Where it rests at whole pages, more of them are no reason to turn to another one.
        if (IsDragged || motion.Velocity != default || (end.Follow(goal) is var wanted && wanted == goal) || Object.TryGetComponent<ScrollPages>(out _))
        {
            return;
        }

        if (Limit == ScrollLimit.Hard)
        {
            place.Content!.AnchoredPosition = wanted;
        }
        else
        {
            glideTo(wanted);
        }
    }

    private ScrollArea? findAround(Vector2 way)
    {
        var isAcross = MathF.Abs(way.X) >= MathF.Abs(way.Y);

        if (isAcross ? Horizontal : Vertical)
        {
            return null;
        }

        for (var node = Transform.Parent; node.Exists(); node = node.Parent)
        {
            if (node.Object.TryGetComponent<ScrollArea>(out var area) && area.ActiveAndEnabled && (isAcross ? area.Horizontal : area.Vertical))
            {
                return area;
            }
        }

        return null;
    }

    private void scrollTo(RectTransform item, Rect? part)
    {
        Object.Game.Layout.Update();

        if (place.IsReady)
        {
            glideTo(place.Content!.AnchoredPosition + (place.WayInto(item, part ?? item.Rect) * mask()));
        }
    }

    /// <summary>Moves the contents to a place, not beyond their ends.</summary>
    private void glideTo(Vector2 goal)
    {
        motion.GoTo(goal);
        Object.Game.Ui.Start(this);
    }

    private static void listen(ScrollBar? bar, Action<float> moved, bool on)
    {
        if (!bar.Exists())
        {
            return;
        }

        if (on)
        {
            bar.OnChanged.AddListener(moved);
        }
        else
        {
            bar.OnChanged.RemoveListener(moved);
        }
    }

    private void moveAcross(float value) => HorizontalPosition = value;

    private void moveUp(float value) => VerticalPosition = value;

    private float position(LayoutAxis axis)
    {
        Object.Game.Layout.Update();
        return place.Position(axis);
    }

    private void show(ScrollBar? bar, LayoutAxis axis)
    {
        if (bar.Exists())
        {
            bar.SetActive(place.Hidden(axis) > 0);
            bar.Size = place.PartInSight(axis);
            bar.SetQuietly(place.Position(axis));
        }
    }

    private void tell()
    {
        var position = now();
        var isNews = told is { } known && known != position;
        told = position;

        if (isNews)
        {
            OnChanged.Invoke(position);
        }
    }

    private Vector2 now() => new(place.Position(LayoutAxis.Horizontal), place.Position(LayoutAxis.Vertical));

    private Vector2 mask() => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    private bool find(PointerEvent pointer, Vector2 position, out Vector2 point) =>
        ScreenPoints.TryFind(place.Window!, position, pointer.PressCamera, out point);
}
