using System.Runtime.CompilerServices;
using vrk.engine.drawing;
using vrk.engine.host;

namespace vrk.testing;

/// <summary>
/// A game without a window that runs frame by frame on the test's thread, with a data folder of its own. An error in the
/// log fails the test at the end of the frame unless <see cref="ExpectsErrors"/> is set. Made for subclassing, by games that
/// have more around them.
/// </summary>
public partial class HeadlessGame : IDisposable
{
    public const double FrameTime = 1 / 30.0;

    private const int mostToSettle = 60;

    private static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(100);

    private readonly string folder = Directory.CreateTempSubdirectory("game-").FullName;
    private readonly List<LogEntry> written = [];

    /// <param name="content">The folder of the game's content, such as <see cref="Repository.Content"/>; null for an empty one.</param>
    /// <param name="data">The player's folder, for a game that is started again; null for one of its own.</param>
    public HeadlessGame(string? content = null, string? data = null)
    {
        Host = new HeadlessHost(data ?? Path.Combine(folder, "data"), content ?? ownContent);
        Directory.CreateDirectory(Host.DataFolder);
        Directory.CreateDirectory(Host.ContentFolder);

        // At the usual address there may be a server on which somebody is playing. Here is none.
        Host.Options["webServices"] = "https://127.0.0.1:1";

        // However busy the machine is, nobody who answers late is given up. Tests of that have a clock of their own.
        Host.Patience = new ManualTime();

        // A test that fails while it is being constructed can't end its game, and no other could run on this thread.
        Engine.TryCurrent?.Dispose();
        Engine = new Engine(Host);
        Engine.Resources.AddKind(file => Host.Screen.IsWatched ? Picture.Read(file) : Picture.ReadLate(file), ".png", ".webp", ".jpg");
        Input = new InputDriver(this);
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

    public InputDriver Input { get; }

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

    /// <summary>
    /// Whether another thread is about to tell the game something. No time passes until it has, or the game would give up, on a machine that
    /// does many things at once, what no player ever waits for.
    /// </summary>
    public Func<bool>? IsAnswerDue { get; set; }

    public void RunFrame(double elapsed = FrameTime)
    {
        if (Engine.TryCurrent != Engine)
        {
            throw new InvalidOperationException("This game is over, since another one has begun on its thread.");
        }

        if (elapsed > 0 && IsAnswerDue is not null && !SpinWait.SpinUntil(() => !IsAnswerDue(), longestAnswer))
        {
            throw new TimeoutException("Whoever has to answer the game never comes to an end.");
        }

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

    /// <summary>
    /// Runs frames until one changes nothing that shows. A scene that never comes to rest is left as it is after a while.
    /// </summary>
    public void Settle()
    {
        for (var left = mostToSettle; left > 0; left--)
        {
            var before = Engine.Drawing.Version;
            RunFrame();

            if (Engine.Drawing.Version == before)
            {
                return;
            }
        }
    }

    /// <summary>Runs frames until the condition holds, and fails when ten seconds of game time have not brought it about.</summary>
    public void RunUntil(Func<bool> condition, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        for (var left = 10 / FrameTime; !condition(); left--)
        {
            if (left <= 0)
            {
                throw new TimeoutException($"Ten seconds passed without {what}. {sight}");
            }

            RunFrame();
        }
    }

    /// <summary>Runs frames, in which no time passes unless it is given, until other threads have brought the condition about.</summary>
    public void WaitForThreads(Func<bool> condition, double elapsed = 0, [CallerArgumentExpression(nameof(condition))] string what = "")
    {
        bool runOne()
        {
            RunFrame(elapsed);
            return condition();
        }

        if (!SpinWait.SpinUntil(runOne, Patience.Longest))
        {
            throw new TimeoutException($"Other threads took too long for {what}. {sight}");
        }
    }

    /// <summary>What there is to read, for whoever has to find out why a test waited in vain.</summary>
    private string sight => $"In {Engine.Scenes.Current.Name} stands: {string.Join(" | ", Texts().Take(60))}";

    public virtual void Dispose()
    {
        Engine.Dispose();
        Host.Screen.Dispose();

        // Workers may still be writing down a picture.
        SpinWait.SpinUntil(deleteFolder, TimeSpan.FromSeconds(20));
    }

    /// <summary>What has gone wrong so far and ends the test; null if nothing has.</summary>
    protected virtual string? findFault()
    {
        lock (written)
        {
            foreach (var entry in written)
            {
                if (isFault(entry))
                {
                    return $"The game logged an error. {entry.Context}: {entry.Message}\n{entry.Stack}";
                }
            }

            return null;
        }
    }

    /// <summary>Where many tests run at once, reading a message may take its time, and the game says so.</summary>
    private static bool isFault(LogEntry entry) =>
        entry.Level is LogLevel.Error or LogLevel.Exception or LogLevel.Assert && !entry.Message.StartsWith("Deserializing ", StringComparison.Ordinal);

    private bool deleteFolder()
    {
        try
        {
            Directory.Delete(folder, recursive: true);
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }

    private void failOnErrors()
    {
        if (!ExpectsErrors && findFault() is { } fault)
        {
            throw new InvalidOperationException(fault);
        }
    }
}
