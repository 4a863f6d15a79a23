/*
 * Remembers, when a drag begins, how far the panel lies from the pointer's place on its parent,
 * then keeps the panel at that distance as the pointer moves. Both steps turn the screen point
 * into a world place through find. OnStarted has to supply the two rectangles first; without them
 * it logs an error and disables the component.
 */
using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>Lets the player drag a panel about within its parent. It stays where it is while the pointer is outside.</summary>
public sealed class DraggableCanvas : Component, IDragBeginHandler, IDragHandler, IDragEndHandler
{
    private RectTransform rectTransform = null!;
    private RectTransform parentRectTransform = null!;

    /// <summary>From the pointer to the panel's own place.</summary>
    private Vector3 dragOffset;

    [Authored]
    private SceneEvent onDragBegins { get; } = new();

    [Authored]
    private SceneEvent onDragEnds { get; } = new();

    public void HandleDragBegin(PointerEvent pointer)
    {
        onDragBegins.Invoke();

        if (find(pointer, out var place))
        {
            // With the panel at x = 10 and the pointer at 7 this is 3, so a drag to 9 puts the
            // panel at 12 instead of jumping to the pointer.
            dragOffset = rectTransform.Position - place;
        }
    }

    public void HandleDrag(PointerEvent pointer)
    {
        // Only the pointer has to be within the parent; the panel's own edges may stand out.
        if (ScreenPoints.Contains(parentRectTransform, pointer.Position, pointer.PressCamera) && find(pointer, out var place))
        {
            rectTransform.Position = place + dragOffset;
        }
    }

    public void HandleDragEnd(PointerEvent pointer) => onDragEnds.Invoke();

    protected override void OnStarted()
    {
        if (Transform is RectTransform own && own.Parent is RectTransform parent)
        {
            (rectTransform, parentRectTransform) = (own, parent);
            return;
        }

        Log.Error($"{GetType().Name} can only be used on an object with a RectTransform whose parent also has a RectTransform.", this);
        Enabled = false;
    }

    private bool find(PointerEvent pointer, out Vector3 place)
    {
        var isFound = ScreenPoints.TryFind(parentRectTransform, pointer.Position, pointer.PressCamera, out var local);
        place = parentRectTransform.TransformPoint(local.ToV3());
        return isFound;
    }
}
