/*
 * Checks on a real screen that SdlHost restores, limits and moves its window so that it fits the
 * display. The tests get their host from open, then compare what the host and SDL report with the
 * expected size or the display's bounds. After a change of mode or place, SDL_SyncWindow has to
 * come before measuring, because a window manager may carry the change out later. Each host is
 * disposed of at the end of its test, before Dispose deletes the folder that it uses.
 */
using vrk.engine.host;

namespace vrk.engine.sdl.tests;

/// <summary>Where and how large the window is, on whatever screen there is.</summary>
[Collection("window")]
public sealed unsafe class WindowPlaceTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("window-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Theory]
    [InlineData(800, 600, WindowMode.Windowed, 800, 600)]
    [InlineData(100_000, 600, WindowMode.Windowed, 640, 360)]
    [InlineData(100_000, 600, WindowMode.FullScreen, 640, 360)]
    public void OpensAsItWasLeft_WhereThereIsRoom(int width, int height, WindowMode mode, int expectedWidth, int expectedHeight)
    {
        // A width of 100,000 finds no room, so both the size and the mode that were left are
        // dropped: the window opens at the 640 × 360 of the settings, and windowed even if it was
        // left in full screen.
        using var host = open((new PixelSize(width, height), mode));

        Assert.Equal((expectedWidth, expectedHeight, WindowMode.Windowed), ((int)host.Screen.Size.X, (int)host.Screen.Size.Y, host.Window.Mode));
    }

    [Fact]
    public void FirstWindow_IsNoLargerThanTheScreen()
    {
        using var host = open(null, width: 100_000);
        SDL_Rect screen;
        SDL_GetDisplayBounds(SDL_GetPrimaryDisplay(), &screen);

        Assert.InRange(host.Screen.Size.X, 640, screen.w);
        Assert.Equal(360, host.Screen.Size.Y);
    }

    [Fact]
    public void LargerWindow_StaysOnTheScreen()
    {
        using var host = open(null);
        var window = SDL_GetWindows()![0];
        SDL_Rect screen;
        SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &screen);
        // With its corner in the middle, a window of three quarters of the screen would reach a
        // quarter beyond the right and lower edges unless SetMode also moved it.
        SDL_SetWindowPosition(window, screen.x + (screen.w / 2), screen.y + (screen.h / 2));
        SDL_SyncWindow(window);

        host.Window.SetMode(WindowMode.Windowed, new PixelSize(screen.w * 3 / 4, screen.h * 3 / 4));
        SDL_SyncWindow(window);

        int x, y, width, height;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        Assert.Equal((screen.w * 3 / 4, screen.h * 3 / 4), (width, height));
        Assert.True(x >= screen.x && y >= screen.y && x + width <= screen.x + screen.w && y + height <= screen.y + screen.h, $"It is at {x}, {y}.");
    }

    /// <summary>Whoever leaves the whole screen keeps its size.</summary>
    [Fact]
    public void WindowAsLargeAsTheScreen_LeavesRoomForWhatIsAroundIt()
    {
        using var host = open(null);
        var window = SDL_GetWindows()![0];
        SDL_Rect screen;
        SDL_GetDisplayBounds(SDL_GetDisplayForWindow(window), &screen);
        host.Window.SetMode(WindowMode.Borderless, new PixelSize(screen.w, screen.h));
        SDL_SyncWindow(window);

        host.Window.SetMode(WindowMode.Windowed, new PixelSize(screen.w + 100, screen.h + 100));
        SDL_SyncWindow(window);

        int x, y, width, height, top, left, bottom, right;
        SDL_GetWindowPosition(window, &x, &y);
        SDL_GetWindowSize(window, &width, &height);
        SDL_GetWindowBordersSize(window, &top, &left, &bottom, &right);
        SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(window), &screen);
        // SDL gives place and size without the frame, so the borders are added on each side. The
        // usable bounds, read into the same variable, leave out what panels or taskbars take.
        Assert.True(
            x - left >= screen.x && y - top >= screen.y && x + width + right <= screen.x + screen.w && y + height + bottom <= screen.y + screen.h,
            $"It is at {x}, {y}, {width} × {height}, with {top} above it.");
    }

    private SdlHost open((PixelSize Size, WindowMode Mode)? last, int width = 640) =>
        new(new SdlHostSettings { Title = "Test", DataFolder = folder, ContentFolder = folder, Size = new PixelSize(width, 360), Last = last });
}
