using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.ui.cursor;

/// <summary>
/// Has the mouse's pointer show that its object can be used or dragged, see <see cref="CursorController"/>. Of several such objects
/// within each other the innermost counts. A control that can't be used leaves the pointer as it is.
/// </summary>
public class CursorOnHover : Component, IEnterHandler, IExitHandler, IDragBeginHandler
{
    private bool isUnderPointer;

    /// <summary>None leaves the pointer as it is.</summary>
    [Authored]
    public Picture? MouseOverImageOverride { get; set; }

    /// <summary>While the object is dragged; none leaves the pointer as it is.</summary>
    [Authored]
    public Picture? DragImageOverride { get; set; }

    /// <summary>None while it can't be used.</summary>
    public Picture? ImageNow => ActiveAndEnabled && canBeUsed ? MouseOverImageOverride : null;

    protected virtual bool canBeUsed => !Object.TryGetComponent<Selectable>(out var control) || control.IsInteractable();

    public void HandleEnter(PointerEvent pointer) => follow(pointer, isOver: true);

    public void HandleExit(PointerEvent pointer) => follow(pointer, isOver: false);

    public void HandleDragBegin(PointerEvent pointer)
    {
        if (isMouse(pointer) && pointer.Button == PointerButton.Left && DragImageOverride.Exists() && Finder.TryFind(out CursorController? controller))
        {
            controller.StartDrag(DragImageOverride);
        }
    }

    protected override void OnDisabled()
    {
        if (isUnderPointer && Finder.TryFind(out CursorController? controller))
        {
            isUnderPointer = false;
            controller.MouseExit();
        }
    }

    /// <summary>Fingers have no pointer.</summary>
    private static bool isMouse(PointerEvent pointer) => pointer.Id < 0;

    private void follow(PointerEvent pointer, bool isOver)
    {
        if (!isMouse(pointer) || !Finder.TryFind(out CursorController? controller))
        {
            return;
        }

        isUnderPointer = isOver;

        if (pointer.Entered.Exists() && pointer.Entered.GetComponentInParents<CursorOnHover>() is var innermost && innermost.Exists())
        {
            controller.MouseEnter(innermost);
        }
        else
        {
            controller.MouseExit();
        }
    }
}
