namespace vrk.core.input.presses;

/// <summary>
/// What a press does to an object. The foremost object under its beginning and each one that this is seen in raise an event
/// of their own, the foremost first.
/// </summary>
public abstract class TransformPressEvent : PressEvent
{
    protected TransformPressEvent(Press press, Transform transform)
        : base(press)
    {
        ArgumentNullException.ThrowIfNull(transform);
        Transform = transform;
    }

    public Transform Transform { get; }
}

public class DownEvent(Press press, Transform transform) : TransformPressEvent(press, transform);

/// <summary>A press is over. If it was a click, the event is a <see cref="ClickedEvent"/>.</summary>
public class UpEvent(Press press, Transform transform) : TransformPressEvent(press, transform);

public class ClickedEvent(Press press, Transform transform, int consecutive) : UpEvent(press, transform)
{
    /// <summary>1 for a single click, 2 for the second one of a double click, and so on.</summary>
    public int Consecutive { get; } = consecutive;
}

public abstract class LongPressEvent(Press press, Transform transform) : TransformPressEvent(press, transform);

/// <summary>A press has stayed where it is for too long to become a click.</summary>
public class LongPressStartedEvent(Press press, Transform transform) : LongPressEvent(press, transform);

/// <summary>It is over or has moved away.</summary>
public class LongPressEndedEvent(Press press, Transform transform) : LongPressEvent(press, transform);

/// <summary>Nothing is raised while a drag moves: follow its <see cref="Press.Current"/>.</summary>
public abstract class DragEvent(Press press, Transform transform) : TransformPressEvent(press, transform);

public class DragStartedEvent(Press press, Transform transform) : DragEvent(press, transform);

/// <summary>Of an <see cref="Press.Abandoned"/> press nothing is dropped.</summary>
public class DragEndedEvent(Press press, Transform transform) : DragEvent(press, transform);
