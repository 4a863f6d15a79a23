using vrk.engine.host;

namespace vrk.engine.sdl.tests;

/// <summary>An empty game in the real window, on whatever screen there is.</summary>
public abstract class WindowFixture : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("window-").FullName;

    /// <param name="soundDriver">Which of the system's ways to play sound is used; null for the one that it prefers.</param>
    protected WindowFixture(string? soundDriver = null)
    {
        if (soundDriver is not null)
        {
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, soundDriver, SDL_HintPriority.SDL_HINT_OVERRIDE);
        }

        Host = new SdlHost(new SdlHostSettings { Title = "Test", DataFolder = folder, ContentFolder = folder, Size = new PixelSize(640, 360) });
        Game = new Engine(Host);
    }

    protected SdlHost Host { get; }

    protected Engine Game { get; }

    public void Dispose()
    {
        Game.Dispose();
        Host.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }
}
