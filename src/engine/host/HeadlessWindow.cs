/*
 * Remembers what the game asks of its window, and hands a new mode's size on to the screen, which
 * makes a fitting surface at its next watched Begin.
 */
using vrk.engine.drawing;

namespace vrk.engine.host;

/// <summary>Keeps what it is told, for tests to look at.</summary>
public sealed class HeadlessWindow(HeadlessScreen screen) : IWindow
{
    public WindowMode Mode { get; private set; }

    public IReadOnlyList<PixelSize> FullScreenSizes { get; set; } = [new(1280, 720), new(1920, 1080)];

    public bool IsPointerVisible { get; set; } = true;

    public Picture? Pointer { get; private set; }

    public Vector2 PointerHotSpot { get; private set; }

    public bool IsMinimized { get; private set; }

    public void Minimize() => IsMinimized = true;

    public void BringForward() => IsMinimized = false;

    public void SetMode(WindowMode mode, PixelSize size)
    {
        // Borderless ignores the given size and takes the last of the list, 1920 by 1080 unless it
        // was replaced; an empty list would throw here.
        var shown = mode == WindowMode.Borderless ? FullScreenSizes[^1] : size;
        screen.Size = new Vector2(shown.Width, shown.Height);
        Mode = mode;
    }

    public void SetPointer(Picture? picture, Vector2 hotSpot) => (Pointer, PointerHotSpot) = (picture, hotSpot);
}
