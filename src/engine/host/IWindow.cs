using vrk.engine.drawing;

namespace vrk.engine.host;

/// <summary>The program's window and the pointer in it.</summary>
public interface IWindow
{
    WindowMode Mode { get; }

    /// <summary>What a full screen can have on the window's monitor, each once, the smallest first.</summary>
    IReadOnlyList<PixelSize> FullScreenSizes { get; }

    bool IsPointerVisible { get; set; }

    /// <summary>
    /// Asks for a mode and size, which apply in a later frame. A size that the monitor lacks becomes the nearest one; a
    /// borderless window always fills the monitor.
    /// </summary>
    void SetMode(WindowMode mode, PixelSize size);

    /// <summary>Puts it out of the way, until the player wants it back.</summary>
    void Minimize();

    /// <summary>Puts it before the player, who has to answer something there.</summary>
    void BringForward();

    /// <summary>
    /// Shows a picture in place of the system's pointer; null brings that back. Asking again for the same costs nothing.
    /// </summary>
    /// <param name="picture">The picture, which must stay usable while it is shown.</param>
    /// <param name="hotSpot">The pixel that points, from the picture's upper left corner.</param>
    void SetPointer(Picture? picture, Vector2 hotSpot);
}
