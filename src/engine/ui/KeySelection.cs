namespace vrk.engine.ui;

/// <summary>Moves the selection by keys and gamepads, and uses what is selected.</summary>
internal sealed class KeySelection
{
    /// <summary>How far a stick must be moved.</summary>
    private const float leastTilt = 0.6f;

    /// <summary>A direction that is held moves on again after the first time, then each time after the second. In seconds.</summary>
    private const double firstPause = 0.5;
    private const double pause = 0.1;

    private readonly List<Selectable> order = [];
    private MoveEvent? move;
    private MoveDirection held = MoveDirection.None;
    private double next;

    /// <param name="events">Whose selection it is.</param>
    /// <param name="input">What the player does.</param>
    /// <param name="isTaken">Whether the selected object has made use of the keys itself. Tab leaves it all the same.</param>
    public void Use(EventSystem events, Input input, bool isTaken)
    {
        var before = events.Selected;

        if (input.Keyboard.WentDown(Key.Tab))
        {
            goOn(events, input.Keyboard.IsHeld(Key.Shift) ? -1 : 1);
        }
        else if (!isTaken)
        {
            moveOn(events, new Vector2(input["Horizontal"].Value, input["Vertical"].Value));

            // A click beside a dialog's buttons has taken the selection away, but what the dialog asks is still the same.
            if (input["Submit"].WentDown && !events.Selected.Exists() && events.Object.Game.Ui.Modals is [.., { First: var answer }])
            {
                events.Select(answer);
            }

            send(events, input["Submit"], UiEvents.Submit);
            send(events, input["Cancel"], UiEvents.Cancel);
        }

        if (events.Selected != before)
        {
            ScrollArea.Reveal(events.Selected);
        }
    }

    private static void send<THandler>(EventSystem events, NamedInput button, EventKind<THandler, UiEvent> kind)
        where THandler : class
    {
        if (button.WentDown)
        {
            kind.Send(events.Selected, new UiEvent(events));
        }
    }

    private void moveOn(EventSystem events, Vector2 vector)
    {
        var direction = vector.Length() < leastTilt ? MoveDirection.None : MoveEvent.DirectionOf(vector);
        var isNew = direction != held;
        held = direction;

        if (direction == MoveDirection.None || (!isNew && Time.Unscaled < next))
        {
            return;
        }

        next = Time.Unscaled + (isNew ? firstPause : pause);
        events.ShowsFocus = true;

        if (!events.Selected.Exists())
        {
            selectFirst(events);
            return;
        }

        move ??= new MoveEvent(events);
        move.Reset(vector);
        UiEvents.Move.Send(events.Selected, move);
    }

    private void selectFirst(EventSystem events)
    {
        if (events.First.Exists() && events.First.ActiveInHierarchy)
        {
            events.Select(events.First);
        }
        else
        {
            goOn(events, 1);
        }
    }

    /// <summary>Selects the next or previous control as they stand in the tree.</summary>
    private void goOn(EventSystem events, int step)
    {
        events.ShowsFocus = true;
        order.Clear();

        foreach (var root in events.Object.Game.Scenes.AllRoots())
        {
            root.GetComponentsInChildren(order);
        }

        var selected = events.Selected;
        order.RemoveAll(control => control.Object != selected && !control.IsReachable);

        if (order.Count > 0)
        {
            var at = order.FindIndex(control => control.Object == selected);
            at = at < 0 && step < 0 ? 0 : at;
            events.Select(order[(at + step + order.Count) % order.Count].Object);
            order.Clear();
        }
    }
}
