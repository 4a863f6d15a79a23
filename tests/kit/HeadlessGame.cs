using vrk.engine.host;

namespace vrk.testing;

/// <summary>
/// A game without a window that runs frame by frame on the test's thread, with a data folder of its own. An error in the
/// log fails the test at the end of the frame unless <see cref="ExpectsErrors"/> is set.
/// </summary>
public sealed class HeadlessGame : IDisposable
{
    public const double FrameTime = 1 / 30.0;

    private readonly string folder = Directory.CreateTempSubdirectory("game-").FullName;
    private readonly List<LogEntry> written = [];

    public HeadlessGame()
    {
        Host = new HeadlessHost(Path.Combine(folder, "data"), Path.Combine(folder, "content"));
        Directory.CreateDirectory(Host.DataFolder);
        Directory.CreateDirectory(Host.ContentFolder);
        Engine = new Engine(Host);
        Engine.Journal.Written += entry =>
        {
            lock (written)
            {
                written.Add(entry);
            }
        };
    }

    public Engine Engine { get; }

    public HeadlessHost Host { get; }

    public bool ExpectsErrors { get; set; }

    /// <summary>All log entries so far, as "Level: message".</summary>
    public IReadOnlyList<string> Log
    {
        get
        {
            lock (written)
            {
                return written.ConvertAll(entry => $"{entry.Level}: {entry.Message}");
            }
        }
    }

    /// <summary>Adds a component on a new object of its own.</summary>
    public T Add<T>(string? name = null, Transform? parent = null)
        where T : Component, new() => new SceneObject(name ?? typeof(T).Name, parent).AddComponent<T>();

    public void RunFrame(double elapsed = FrameTime)
    {
        Host.RealTime += elapsed;
        Engine.RunFrame(elapsed);
        failOnErrors();
    }

    public void RunFrames(int count)
    {
        for (var i = 0; i < count; i++)
        {
            RunFrame();
        }
    }

    public void Dispose()
    {
        Engine.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    private void failOnErrors()
    {
        if (ExpectsErrors)
        {
            return;
        }

        lock (written)
        {
            var first = written.Find(entry => entry.Level is LogLevel.Error or LogLevel.Exception or LogLevel.Assert);

            if (first.Message is not null)
            {
                throw new InvalidOperationException($"The game logged an error. {first.Context}: {first.Message}\n{first.Stack}");
            }
        }
    }
}
