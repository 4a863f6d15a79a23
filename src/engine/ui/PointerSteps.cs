namespace vrk.engine.ui;

/// <summary>
/// What an input module does with a pointer: find out what it is over, press, drag, let go. Whatever happens to the objects
/// meanwhile, each of them gets the event that ends what it was told before, as long as it is there and active.
/// </summary>
public static class PointerSteps
{
    /// <summary>Two presses within this time are a double click. In seconds.</summary>
    public const double DoubleClickTime = 0.3;

    /// <summary>Tells objects that the pointer came or left, up to the highest parents. Null leaves all.</summary>
    public static void Hover(this PointerEvent pointer, SceneObject? target)
    {
        var hovered = pointer.Hovered;
        pointer.Entered = target;

        for (var i = 0; i < hovered.Count;)
        {
            var thing = hovered[i];

            if (thing.Exists() && thing.ActiveInHierarchy && target.Exists() && target.Transform.IsWithin(thing.Transform))
            {
                i++;
                continue;
            }

            hovered.RemoveAt(i);
            UiEvents.Exit.Send(thing, pointer);
        }

        var place = 0;

        for (var node = target; node.Exists(); node = node.Transform.Parent.Exists() ? node.Transform.Parent.Object : null)
        {
            if (!hovered.Contains(node))
            {
                hovered.Insert(Math.Min(place, hovered.Count), node);
                UiEvents.Enter.Send(node, pointer);
            }

            place++;
        }
    }

    /// <summary>The pointer went down on what is under it.</summary>
    public static void Press(this PointerEvent pointer)
    {
        var target = pointer.Hit.Object;
        pointer.CanClick = true;
        pointer.IsDragging = false;
        pointer.HasDragThreshold = true;
        pointer.Delta = default;
        pointer.PressPosition = pointer.Position;
        pointer.PressHit = pointer.Hit;

        var pressed = UiEvents.Down.SendUp(target, pointer);
        pressed = pressed.Exists() ? pressed : UiEvents.Click.FindHandler(target);
        var isRepeated = pressed.Exists() && pressed == pointer.LastPressed && pointer.Time - pointer.ClickTime < DoubleClickTime;
        pointer.ClickCount = isRepeated ? pointer.ClickCount + 1 : 1;
        pointer.ClickTime = pointer.Time;
        pointer.Pressed = pressed;
        pointer.RawPressed = target;
        pointer.Dragged = UiEvents.Drag.FindHandler(target);

        // All that lies around it, too: a list that moves by itself stops whatever in it is held.
        for (var node = pointer.Dragged.Exists() ? pointer.Dragged.Transform : null; node.Exists(); node = node.Parent)
        {
            UiEvents.BeforeDrag.Send(node.Object, pointer);
        }
    }

    /// <summary>The pointer moved or stands still while it may be pressed. Begins a drag when it has gone far enough.</summary>
    public static void Drag(this PointerEvent pointer)
    {
        dropWhatIsGone(pointer);

        if (!pointer.Dragged.Exists() || pointer.Delta == default)
        {
            return;
        }

        if (!pointer.IsDragging)
        {
            var threshold = pointer.HasDragThreshold ? pointer.EventSystem.DragThreshold : 0;

            if (Vector2.DistanceSquared(pointer.PressPosition, pointer.Position) < threshold * threshold)
            {
                return;
            }

            pointer.IsDragging = true;
            UiEvents.DragBegin.Send(pointer.Dragged, pointer);
        }

        // What was pressed must not take the end of the drag for a click.
        if (pointer.Pressed != pointer.Dragged)
        {
            UiEvents.Up.Send(pointer.Pressed, pointer);
            forgetPress(pointer);
        }

        UiEvents.Drag.Send(pointer.Dragged, pointer);
    }

    /// <summary>The pointer was let go over what is under it.</summary>
    public static void Release(this PointerEvent pointer)
    {
        dropWhatIsGone(pointer);
        var target = pointer.Hit.Object;
        UiEvents.Up.Send(pointer.Pressed, pointer);

        if (pointer.CanClick && pointer.Pressed.Exists() && pointer.Pressed == UiEvents.Click.FindHandler(target))
        {
            UiEvents.Click.Send(pointer.Pressed, pointer);
        }
        else if (pointer.IsDragging)
        {
            UiEvents.Drop.SendUp(target, pointer);
        }

        endDrag(pointer);
    }

    /// <summary>Ends a press that is not to be completed: nothing is clicked and nothing dropped.</summary>
    public static void Abandon(this PointerEvent pointer)
    {
        pointer.Hit = default;
        UiEvents.Up.Send(pointer.Pressed, pointer);
        endDrag(pointer);
    }

    private static void endDrag(PointerEvent pointer)
    {
        forgetPress(pointer);

        if (pointer.IsDragging)
        {
            UiEvents.DragEnd.Send(pointer.Dragged, pointer);
        }

        pointer.IsDragging = false;
        pointer.Dragged = null;
    }

    private static void forgetPress(PointerEvent pointer)
    {
        pointer.CanClick = false;
        pointer.Pressed = null;
        pointer.RawPressed = null;
    }

    /// <summary>What was destroyed or deactivated during the press is out of it, also if it comes back before the end.</summary>
    private static void dropWhatIsGone(PointerEvent pointer)
    {
        if (isGone(pointer.Pressed))
        {
            forgetPress(pointer);
        }

        if (isGone(pointer.Dragged))
        {
            pointer.Dragged = null;
            pointer.IsDragging = false;
        }
    }

    private static bool isGone(SceneObject? thing) =>
        !thing.Exists() || !thing.ActiveInHierarchy || thing.MarkedForDestruction;
}
