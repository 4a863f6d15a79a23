using vrk.engine.ui;

namespace vrk.core.ui.events;

/// <summary>Has drags on its object scroll a list that is somewhere else.</summary>
public sealed class BubbleDrag : Component, IDragBeginHandler
{
    [Authored]
    private ScrollArea list = null!;

    /// <summary>From now on the list is what is dragged.</summary>
    public void HandleDragBegin(PointerEvent pointer)
    {
        pointer.Dragged = list.Object;
        UiEvents.DragBegin.Send(list.Object, pointer);
    }
}
