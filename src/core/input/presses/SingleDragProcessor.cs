namespace vrk.core.input.presses;

/// <summary>Tells one object of drags. Only a press that begins while no other is on the object can drag it.</summary>
internal sealed class SingleDragProcessor(Transform transform, DragDispatcher dispatcher) : IPressProcessor
{
    private int presses;
    private Press? dragPress;
    private bool isDragging;

    public Transform Transform => transform;

    public bool ReadyForCleanUp => presses == 0;

    public void Process(PressEvent raised)
    {
        if (raised is PressStartedEvent)
        {
            dragPress = presses++ == 0 ? raised.Press : dragPress;
            return;
        }

        presses--;

        if (raised.Press != dragPress)
        {
            return;
        }

        // A quick one may be over before it was ever seen on its way.
        if (!dragPress.Abandoned)
        {
            beginWhenFar(dragPress);
        }

        dragPress = null;

        if (isDragging)
        {
            isDragging = false;
            transform.DispatchEvent(new DragEndedEvent(raised.Press, transform));
        }
    }

    public void Update(float unscaledTime)
    {
        if (dragPress is not null)
        {
            beginWhenFar(dragPress);
        }
    }

    private void beginWhenFar(Press press)
    {
        if (!isDragging && transform.Object.ActiveInHierarchy && ClickUtil.IsSloppy(press, dispatcher.DragSlop))
        {
            isDragging = true;
            transform.DispatchEvent(new DragStartedEvent(press, transform));
        }
    }
}
