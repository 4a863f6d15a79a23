namespace vrk.engine.ui;

/// <summary>The buttons of the mouse as pointers. The left one also stands for the mouse itself: it hovers and scrolls.</summary>
internal sealed class MousePointers(EventSystem events)
{
    private readonly Pointer[] pointers =
    [
        new(new PointerEvent(events) { Id = -1, Button = PointerButton.Left }),
        new(new PointerEvent(events) { Id = -2, Button = PointerButton.Right }),
        new(new PointerEvent(events) { Id = -3, Button = PointerButton.Middle }),
    ];

    private bool rests;

    public void Use(Mouse mouse, bool hasFocus, StandardInput module)
    {
        // A finger moves the mouse too. When it has left, nothing is to stay hovered where it was.
        if (rests && mouse.Delta == default && !mouse.AnyWentDown)
        {
            return;
        }

        rests = false;
        var hit = events.HitAt(mouse.Position);

        foreach (var pointer in pointers)
        {
            pointer.Event.Reset();
            pointer.Event.Delta = mouse.Delta;
            pointer.Event.Position = mouse.Position;
            pointer.Event.Hit = hit;
        }

        pointers[0].Event.Hover(hit.Object);

        foreach (var pointer in pointers)
        {
            use(pointer, mouse, hasFocus, module);
        }

        if (mouse.Scroll != default)
        {
            pointers[0].Event.Scroll = mouse.Scroll;
            UiEvents.Scroll.SendUp(hit.Object, pointers[0].Event);
        }
    }

    /// <summary>Leaves everything to the fingers until the mouse itself is used again.</summary>
    public void Rest()
    {
        if (!rests)
        {
            rests = true;
            Leave();
        }
    }

    public void Leave()
    {
        foreach (var pointer in pointers)
        {
            if (pointer.IsDown)
            {
                pointer.IsDown = false;
                pointer.Event.Abandon();
            }

            pointer.Event.Hover(null);
        }
    }

    private static void use(Pointer pointer, Mouse mouse, bool hasFocus, StandardInput module)
    {
        var button = pointer.Event.Button;
        pointer.Event.Drag();

        if (pointer.IsDown && mouse.WentUp(button))
        {
            release(pointer, hasFocus);
        }

        if (mouse.WentDown(button))
        {
            pointer.IsDown = true;
            module.Press(pointer.Event);

            if (!mouse.IsHeld(button))
            {
                release(pointer, hasFocus);
            }
        }
    }

    /// <summary>Buttons also go up when another window takes the mouse. Nobody means a click by that.</summary>
    private static void release(Pointer pointer, bool hasFocus)
    {
        pointer.IsDown = false;

        if (hasFocus)
        {
            pointer.Event.Release();
        }
        else
        {
            pointer.Event.Abandon();
        }
    }

    private sealed class Pointer(PointerEvent data)
    {
        public PointerEvent Event { get; } = data;

        public bool IsDown { get; set; }
    }
}
