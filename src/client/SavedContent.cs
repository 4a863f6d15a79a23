using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using vrk.engine.content;

namespace vantrel.client;

/// <summary>
/// Shows the open scene anew whenever somebody saves a content file, be it the scene's own, a template or a picture. What this game
/// has downloaded doesn't count for these files any more.
/// </summary>
internal sealed class SavedContent : IContentSource, IDisposable
{
    /// <summary>Some editors write a file in several steps, and some people several files at once.</summary>
    private const double calm = 0.1;

    private readonly Engine game;
    private readonly bool isAlone;
    private readonly FolderSource folder;
    private readonly FileSystemWatcher watcher;
    private readonly ConcurrentDictionary<string, bool> saved = [];
    private volatile bool isNew;
    private double? since;
    private SceneLoad? next;

    /// <param name="game">The running game.</param>
    /// <param name="content">The folder that is watched.</param>
    /// <param name="isAlone">Whether the scene was opened alone, with services of its own.</param>
    public SavedContent(Engine game, string content, bool isAlone)
    {
        (this.game, this.isAlone) = (game, isAlone);
        folder = new FolderSource(content);
        watcher = new FileSystemWatcher(content) { IncludeSubdirectories = true };
        watcher.Changed += (_, change) => note(change.Name);
        watcher.Created += (_, change) => note(change.Name);
        watcher.Renamed += (_, change) => note(change.Name);
        watcher.EnableRaisingEvents = true;
    }

    public IEnumerable<string> Paths => saved.Keys;

    public bool TryRead(string path, [NotNullWhen(true)] out byte[]? content)
    {
        content = null;
        return saved.ContainsKey(path) && folder.TryRead(path, out content);
    }

    /// <summary>Looks after each frame whether there is something to show.</summary>
    public void Look()
    {
        if (isNew)
        {
            isNew = false;
            since = game.Clock.Real;
        }

        if (since is { } last && game.Clock.Real - last > calm)
        {
            since = null;
            next?.Cancel();
            game.Resources.Renew(this);
            next = game.Scenes.Load(game.Scenes.Current.Name, held: true);
        }

        // One that can't be read leaves the old one open. What is wrong with it stands in the log.
        if (next is { IsReady: true })
        {
            foreach (var root in isAlone ? game.Scenes.AllRoots() : [])
            {
                root.DestroyNow();
            }

            next.Confirm();
            next = null;
        }
    }

    public void Dispose() => watcher.Dispose();

    /// <summary>On another thread.</summary>
    private void note(string? path)
    {
        if (path is not null && Path.HasExtension(path))
        {
            saved[path.Replace('\\', '/')] = true;
            isNew = true;
        }
    }
}
