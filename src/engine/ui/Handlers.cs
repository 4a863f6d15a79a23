namespace vrk.engine.ui;

// What components implement to hear events of the UI. Only enabled components on active objects are called.

/// <summary>A pointer came over the object or something below it.</summary>
public interface IEnterHandler
{
    void HandleEnter(PointerEvent pointer);
}

public interface IExitHandler
{
    void HandleExit(PointerEvent pointer);
}

/// <summary>A pointer was pressed on the object, or below it where nobody else takes presses.</summary>
public interface IDownHandler
{
    void HandleDown(PointerEvent pointer);
}

/// <summary>The pointer that was pressed here was let go somewhere, or began to drag something else.</summary>
public interface IUpHandler
{
    void HandleUp(PointerEvent pointer);
}

/// <summary>A pointer was pressed and let go on the object.</summary>
public interface IClickHandler
{
    void HandleClick(PointerEvent pointer);
}

/// <summary>A pointer was pressed on something that can be dragged: on this object, or on one that lies in it.</summary>
public interface IBeforeDragHandler
{
    void HandleBeforeDrag(PointerEvent pointer);
}

public interface IDragBeginHandler
{
    void HandleDragBegin(PointerEvent pointer);
}

/// <summary>The pointer that drags the object moved. Only what handles this can be dragged.</summary>
public interface IDragHandler
{
    void HandleDrag(PointerEvent pointer);
}

public interface IDragEndHandler
{
    void HandleDragEnd(PointerEvent pointer);
}

/// <summary>Something was dragged here and let go.</summary>
public interface IDropHandler
{
    void HandleDrop(PointerEvent pointer);
}

public interface IScrollHandler
{
    void HandleScroll(PointerEvent pointer);
}

public interface ISelectHandler
{
    void HandleSelect(UiEvent cause);
}

public interface IDeselectHandler
{
    void HandleDeselect(UiEvent cause);
}

/// <summary>Comes every frame while the object is selected.</summary>
public interface IWhileSelectedHandler
{
    void HandleWhileSelected(UiEvent frame);
}

/// <summary>The player wants to move on from the selected object, or to change it in a direction.</summary>
public interface IMoveHandler
{
    void HandleMove(MoveEvent move);
}

public interface ISubmitHandler
{
    void HandleSubmit(UiEvent submit);
}

public interface ICancelHandler
{
    void HandleCancel(UiEvent cancel);
}
