using vrk.engine.ui;

namespace vrk.core.ui.events;

/// <summary>Has drags on its object scroll the list in which it stands, also if they would otherwise do something else there.</summary>
public sealed class BubbleDrag : Component, IDragBeginHandler
{
    /// <summary>From now on the list is what is dragged.</summary>
    public void HandleDragBegin(PointerEvent pointer)
    {
        if (Object.GetComponentInParents<ScrollArea>() is var list && list.Exists())
        {
            pointer.Dragged = list.Object;
            UiEvents.DragBegin.Send(list.Object, pointer);
        }
    }
}
