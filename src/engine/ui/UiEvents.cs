/*
 * Pairs handler interfaces with the method to call on them, so that a sender can pass an event
 * kind along as a value. The lambdas are static and capture nothing, so one shared instance of a
 * kind serves all its senders. The second type argument fixes what the sender must supply: a
 * PointerEvent, a MoveEvent or a plain UiEvent.
 */
namespace vrk.engine.ui;

/// <summary>The kinds of UI events, for those who send them.</summary>
public static class UiEvents
{
    public static readonly EventKind<IEnterHandler, PointerEvent> Enter = new(static (handler, data) => handler.HandleEnter(data));
    public static readonly EventKind<IExitHandler, PointerEvent> Exit = new(static (handler, data) => handler.HandleExit(data));
    public static readonly EventKind<IDownHandler, PointerEvent> Down = new(static (handler, data) => handler.HandleDown(data));
    public static readonly EventKind<IUpHandler, PointerEvent> Up = new(static (handler, data) => handler.HandleUp(data));
    /// <summary>
    /// The kind passes on clicks of any button; the handler has to choose, as Toggle does by
    /// answering only the left one.
    /// </summary>
    public static readonly EventKind<IClickHandler, PointerEvent> Click = new(static (handler, data) => handler.HandleClick(data));
    public static readonly EventKind<IBeforeDragHandler, PointerEvent> BeforeDrag = new(static (handler, data) => handler.HandleBeforeDrag(data));
    public static readonly EventKind<IDragBeginHandler, PointerEvent> DragBegin = new(static (handler, data) => handler.HandleDragBegin(data));
    public static readonly EventKind<IDragHandler, PointerEvent> Drag = new(static (handler, data) => handler.HandleDrag(data));
    public static readonly EventKind<IDragEndHandler, PointerEvent> DragEnd = new(static (handler, data) => handler.HandleDragEnd(data));
    public static readonly EventKind<IDropHandler, PointerEvent> Drop = new(static (handler, data) => handler.HandleDrop(data));
    public static readonly EventKind<IScrollHandler, PointerEvent> Scroll = new(static (handler, data) => handler.HandleScroll(data));
    /// <summary>
    /// A plain UiEvent carries no pointer, so these handlers can't ask for a position or a button.
    /// </summary>
    public static readonly EventKind<ISelectHandler, UiEvent> Select = new(static (handler, data) => handler.HandleSelect(data));
    public static readonly EventKind<IDeselectHandler, UiEvent> Deselect = new(static (handler, data) => handler.HandleDeselect(data));
    public static readonly EventKind<IWhileSelectedHandler, UiEvent> WhileSelected = new(static (handler, data) => handler.HandleWhileSelected(data));
    public static readonly EventKind<IMoveHandler, MoveEvent> Move = new(static (handler, data) => handler.HandleMove(data));
    /// <summary>
    /// A handler may call Use on the data, as Toggle does, to tell the sender that the event is
    /// answered.
    /// </summary>
    public static readonly EventKind<ISubmitHandler, UiEvent> Submit = new(static (handler, data) => handler.HandleSubmit(data));
    public static readonly EventKind<ICancelHandler, UiEvent> Cancel = new(static (handler, data) => handler.HandleCancel(data));
}
