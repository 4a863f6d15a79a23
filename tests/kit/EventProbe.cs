/*
 * Turns each event that reaches an object into a line of text, the object's name and then what
 * happened, so that a test can compare a whole sequence at once. EventProbe covers pointer,
 * selection and submit events; DragProbe adds those of dragging.
 */
using vrk.engine.ui;

namespace vrk.testing;

/// <summary>Notes down the events that its object gets, in a log that several probes share.</summary>
public class EventProbe : Selectable, IClickHandler, IDropHandler, IScrollHandler, ISubmitHandler, ICancelHandler
{
    /// <summary>
    /// Each probe starts with a list of its own; assign the same one to several to see the order of
    /// events between them.
    /// </summary>
    public List<string> Log { get; set; } = [];

    /// <summary>
    /// A first click is "click", a second in a row "click 2".
    /// </summary>
    public void HandleClick(PointerEvent pointer) => Note(pointer.ClickCount == 1 ? "click" : $"click {pointer.ClickCount}");

    public void HandleDrop(PointerEvent pointer) => Note($"drop of {pointer.Dragged!.Name}");

    public void HandleScroll(PointerEvent pointer) => Note("scroll");

    public void HandleSubmit(UiEvent submit) => Note("submit");

    public void HandleCancel(UiEvent cancel) => Note("cancel");

    protected override void OnEnter(PointerEvent pointer) => Note("enter");

    protected override void OnExit(PointerEvent pointer) => Note("exit");

    /// <summary>
    /// Shows whether the object was already selected when the press arrived.
    /// </summary>
    protected override void OnDown(PointerEvent pointer) => Note(IsSelected ? "down" : "down unselected");

    protected override void OnUp(PointerEvent pointer) => Note("up");

    protected override void OnSelect(UiEvent cause) => Note("select");

    protected override void OnDeselect(UiEvent cause) => Note("deselect");

    protected void Note(string what) => Log.Add($"{Name} {what}");
}

public sealed class DragProbe : EventProbe, IBeforeDragHandler, IDragBeginHandler, IDragHandler, IDragEndHandler
{
    public void HandleBeforeDrag(PointerEvent pointer) => Note("before drag");

    public void HandleDragBegin(PointerEvent pointer) => Note("drag begin");

    public void HandleDrag(PointerEvent pointer) => Note("drag");

    public void HandleDragEnd(PointerEvent pointer) => Note("drag end");
}
