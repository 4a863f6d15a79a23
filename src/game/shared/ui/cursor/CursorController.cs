using vrk.core.input.modules;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.ui.cursor;

/// <summary>
/// Has the mouse's pointer say what the player can do, or is doing: drag something, press, or use what is under it. What comes
/// first in this order shows; with none of them it is the system's pointer. A new scene begins with that.
/// </summary>
public sealed class CursorController : Component
{
    [Authored]
    public Picture? MouseDownImage { get; set; }

    [Authored]
    public Picture? DragImage { get; set; }

    /// <summary>The pixel that points, from the upper left corner of every picture.</summary>
    [Authored]
    private Vector2 hotspot;

    /// <summary>The innermost thing under the pointer that says something to it. Whether it can be used changes while the pointer rests.</summary>
    private CursorOnHover? hovered;
    private Picture? hoverImage;
    private Picture? downImage;
    private Picture? draggedImage;

    public bool Dragging { get; private set; }

    /// <summary>The left button went down. It does so by itself wherever the player presses.</summary>
    public void MouseDown(Picture? texture = null)
    {
        downImage = firstOf(downImage, firstOf(texture, MouseDownImage));
        show();
    }

    /// <summary>Ends a press and a drag. What was dropped has come between the pointer and what it was over.</summary>
    public void MouseUp()
    {
        downImage = null;

        if (Dragging)
        {
            EndDrag();
            MouseExit();
        }

        show();
    }

    public void StartDrag(Picture? texture = null)
    {
        Dragging = true;
        draggedImage = firstOf(texture, DragImage);
        show();
    }

    public void EndDrag()
    {
        Dragging = false;
        draggedImage = null;
        show();
    }

    /// <summary>The pointer has come over something. While something is dragged that is of no interest.</summary>
    public void MouseEnter(CursorOnHover thing)
    {
        if (!Dragging)
        {
            hovered = thing;
            showHovered();
        }
    }

    /// <summary>What was under the pointer isn't any longer.</summary>
    public void MouseExit()
    {
        if (!Dragging)
        {
            hovered = null;
            showHovered();
        }
    }

    /// <summary>Hides the pointer or shows it again. To players who use keys or a gamepad it comes back with the mouse.</summary>
    public void ShowCursor(bool visibility)
    {
        if (!visibility || EventSystem.Current.GetCurrentModuleType() == "MouseOrTouch")
        {
            Engine.Current.Host.Window.IsPointerVisible = visibility;
        }
    }

    protected override void OnCreated() => Engine.Current.Scenes.Loaded += reset;

    protected override void OnFrame()
    {
        var mouse = Engine.Current.Input.Mouse;

        if (mouse.WentDown(PointerButton.Left))
        {
            MouseDown();
        }

        if (mouse.WentUp(PointerButton.Left))
        {
            MouseUp();
        }

        showHovered();
    }

    protected override void OnDestroyed()
    {
        Engine.Current.Scenes.Loaded -= reset;
        Engine.Current.Host.Window.SetPointer(null, default);
    }

    private static Picture? firstOf(Picture? picture, Picture? otherwise) => picture.Exists() ? picture : otherwise;

    private void reset(Scene scene, LoadMode mode)
    {
        (Dragging, hovered) = (false, null);
        hoverImage = downImage = draggedImage = null;
        show();
    }

    private void showHovered()
    {
        var picture = hovered.Exists() ? hovered.ImageNow : null;

        if (picture != hoverImage)
        {
            hoverImage = picture;
            show();
        }
    }

    private void show()
    {
        var picture = firstOf(draggedImage, firstOf(downImage, hoverImage));
        Engine.Current.Host.Window.SetPointer(picture, picture.Exists() ? hotspot : default);
    }
}
