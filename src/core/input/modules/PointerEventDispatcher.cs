using vrk.core.input.contexts;
using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>
/// For the mouse and fingers: what is under them hears of all that they do. A field in which the player writes, and a list that is open,
/// take Enter and Escape as well.
/// </summary>
public sealed class PointerEventDispatcher : UIEventDispatcher
{
    /// <summary>How long a calm click takes, in seconds.</summary>
    private const double longestClick = 0.4;

    [Authored]
    private bool checkTouch = true;

    [Authored]
    private bool checkMouse = true;

    /// <summary>By number. A finger's pointer is kept when it leaves, so that it can tap twice.</summary>
    private readonly List<PointerEvent> fingers = [];

    /// <summary>From where each finger is to what it has meant as it came, see <see cref="Fingertip"/>.</summary>
    private readonly List<Vector2> ways = [];

    /// <summary>One for each button. The left one also stands for the mouse itself: it hovers and scrolls.</summary>
    private PointerEvent[] mouse = [];

    private HastyPresses? haste;

    /// <summary>When something was last explained to the player, in unscaled time.</summary>
    private double readAt = double.NegativeInfinity;

    /// <summary>Fingers were used last, and the mouse has not moved since.</summary>
    private bool isMouseAtRest;

    /// <summary>What is held goes on whatever fingers do.</summary>
    private bool isMousePressed => Array.Exists(mouse, static button => button.RawPressed.Exists());

    public override bool DispatchEvents(InputDetector detector, EventSystem eventSystem)
    {
        var isTouched = checkTouch && useTouches(detector, eventSystem);

        if (checkMouse && (!isTouched || isMousePressed))
        {
            useMouse(detector, eventSystem);
        }

        return isTouched || answer(detector, eventSystem) || (detector.ButtonWasPressed(cancelButton) && stopDragging());
    }

    /// <summary>From where a finger is to what it has meant as it came.</summary>
    public Vector2 WayOf(int finger) => finger < ways.Count ? ways[finger] : default;

    /// <summary>What the player stays on is explained to them. A finger that has stayed for that doesn't click, too.</summary>
    public void NoteReading() => readAt = Time.Unscaled;

    public override void ExitAll()
    {
        foreach (var finger in fingers)
        {
            leave(finger);
        }

        leaveMouse();
    }

    protected override void OnCreated() => haste = Object.TryGetComponent<InputContextManager>(out var contexts) ? contexts.Haste : null;

    private static PointerEvent pointerOf(PointerButton button, EventSystem eventSystem) => new(eventSystem) { Id = -1 - (int)button, Button = button };

    private static void leave(PointerEvent pointer)
    {
        pointer.Abandon();
        pointer.Hover(null);
    }

    private void leaveMouse()
    {
        foreach (var button in mouse)
        {
            leave(button);
        }
    }

    /// <summary>Whoever cancels while they drag something wants to have that back, and no more.</summary>
    /// <returns>Whether there was anything.</returns>
    private bool stopDragging()
    {
        var dragging = Array.FindAll(mouse, static button => button.IsDragging);
        Array.ForEach(dragging, static button => button.Abandon());
        return dragging.Length > 0;
    }

    private bool useTouches(InputDetector detector, EventSystem eventSystem)
    {
        var isAny = false;

        for (var i = 0; i < detector.TouchCount; i++)
        {
            var touch = detector.GetTouch(i);

            if (touch.Kind != TouchKind.Remote)
            {
                isAny = true;
                use(touch, eventSystem);
            }
        }

        if (isAny && !isMouseAtRest && !isMousePressed)
        {
            isMouseAtRest = true;
            leaveMouse();
        }

        return isAny;
    }

    private void use(in Touch touch, EventSystem eventSystem)
    {
        while (fingers.Count <= touch.Finger)
        {
            fingers.Add(new PointerEvent(eventSystem) { Id = fingers.Count });
            ways.Add(default);
        }

        var finger = fingers[touch.Finger];
        var use = Fingertip.Use.Press;

        if (touch.Phase == TouchPhase.Began)
        {
            use = Fingertip.Aim(eventSystem, touch.Position, out var way);
            ways[touch.Finger] = way;
        }

        update(finger, touch.Position + ways[touch.Finger], touch.Delta, touch.At);
        haste?.Follow(finger);
        hover(finger);

        switch (touch.Phase)
        {
            case TouchPhase.Began when use == Fingertip.Use.None:
                break;

            case TouchPhase.Began:
                press(finger);
                finger.CanClick &= use == Fingertip.Use.Press;
                break;

            case TouchPhase.Ended:
                finger.Drag();

                // One that has rolled over the edge of what it taps still means that.
                if (!finger.IsDragging && Vector2.Distance(finger.Position, finger.PressPosition) < eventSystem.DragThreshold)
                {
                    finger.Hit = eventSystem.HitAt(finger.PressPosition);
                }

                finger.CanClick &= !touch.IsResting;
                finger.CanClick &= readAt <= finger.ClickTime || touch.At - finger.ClickTime <= longestClick;
                letGo(finger);
                finger.Hover(null);
                break;

            case TouchPhase.Cancelled:
                leave(finger);
                break;

            default:
                finger.Drag();
                break;
        }
    }

    private void useMouse(InputDetector detector, EventSystem eventSystem)
    {
        if (isMouseAtRest && !detector.GetMouseMoved() && !detector.GetAnyMouseButtonDown())
        {
            haste?.Look(eventSystem);
            return;
        }

        isMouseAtRest = false;

        if (mouse.Length == 0)
        {
            mouse = [pointerOf(PointerButton.Left, eventSystem), pointerOf(PointerButton.Right, eventSystem), pointerOf(PointerButton.Middle, eventSystem)];
        }

        foreach (var button in mouse)
        {
            update(button, detector.GetMousePosition(), detector.GetMouseDelta(), detector.GetMouseChangeTime());
        }

        var itself = mouse[0];
        haste?.Follow(itself);
        hover(itself);

        foreach (var button in mouse)
        {
            use(button, detector);
        }

        itself.Scroll = detector.GetMouseScrollDelta();

        if (itself.Scroll != default)
        {
            UiEvents.Scroll.SendUp(itself.Hit.Object, itself);
        }
    }

    private void use(PointerEvent button, InputDetector detector)
    {
        button.Drag();

        if (detector.GetMouseButtonUp(button.Button))
        {
            release(button, detector);
        }

        if (detector.GetMouseButtonDown(button.Button))
        {
            press(button);

            if (!detector.GetMouseButton(button.Button))
            {
                release(button, detector);
            }
        }
    }

    /// <summary>Buttons also go up when another window takes the mouse. Nobody means a click by that.</summary>
    private void release(PointerEvent button, InputDetector detector)
    {
        if (!detector.HasFocus)
        {
            button.Abandon();
            return;
        }

        letGo(button);

        // What is under the mouse now may be something else than before, or has waited for the click to begin anew.
        mouse[0].IsComingBack = true;
        mouse[0].Hover(null);
        mouse[0].Hover(button.Hit.Object);
        mouse[0].IsComingBack = false;
    }

    private void letGo(PointerEvent pointer)
    {
        var under = pointer.Hit;

        if (pointer.IsDragging)
        {
            haste?.NoteDrag();
        }
        else
        {
            pointer.Hit = findAimed(pointer, pointer.PressPosition, pointer.ClickTime);
        }

        pointer.Release();
        pointer.Hit = under;
    }

    /// <summary>What is held stays under the pointer, wherever its list moves it.</summary>
    private static void hover(PointerEvent pointer)
    {
        if (pointer.Pressed.Exists() && !pointer.IsDragging)
        {
            pointer.Hit = findAimed(pointer, pointer.PressPosition, pointer.ClickTime);
        }

        pointer.Hover(pointer.Hit.Object);
    }

    /// <summary>What a press is meant for. Rows of a list may just have moved away there.</summary>
    private static PointerHit findAimed(PointerEvent pointer, Vector2 point, double time) =>
        pointer.Hit.Object is var met && met.Exists() && met.GetComponentInParents<ScrollGrid>() is var list && list.Exists()
            ? list.FindAimed(pointer, point, time)
            : pointer.Hit;

    private static void update(PointerEvent pointer, Vector2 position, Vector2 delta, double time)
    {
        pointer.Reset();
        pointer.Time = time;
        pointer.Delta = delta;
        pointer.Position = position;
        pointer.Hit = pointer.EventSystem.HitAt(position);
    }

    /// <summary>Presses a pointer on what is under it. Whatever else is selected, such as a field, is left by that.</summary>
    private void press(PointerEvent pointer)
    {
        if (haste?.RefuseIfHasty(pointer) == true)
        {
            return;
        }

        if (findAimed(pointer, pointer.Position, pointer.Time) is var aimed && aimed.Object != pointer.Hit.Object)
        {
            // A row may have buttons that it shows only under a pointer. Of the mouse's buttons the left one hovers.
            if (pointer.Button == PointerButton.Left)
            {
                pointer.Hover(aimed.Object);
                aimed = findAimed(pointer, pointer.Position, pointer.Time);
            }

            pointer.Hit = aimed;
        }

        var events = pointer.EventSystem;

        if (UiEvents.Select.FindHandler(pointer.Hit.Object) != events.Selected)
        {
            events.Select(null, pointer);
        }

        pointer.Press();
    }
}
