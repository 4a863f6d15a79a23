using System.Collections.Immutable;
using System.Diagnostics.CodeAnalysis;
using vrk.engine.storage;

namespace vrk.engine.content;

/// <summary>
/// An open bundle of content files. Until it is unloaded, whatever asks for content by name finds its files ahead of those
/// elsewhere, so that what lies in one bundle can refer to what lies in another.
/// <para>
/// The bundle itself is asked in any letter case: for a path below the content folder, or for a file's name alone, both with
/// or without the ending.
/// </para>
/// </summary>
public sealed class AssetBundle : EngineObject, IContentSource
{
    private const string scenes = "scenes/";

    private readonly Engine game = Engine.Current;
    private readonly BundleArchive archive;
    private readonly Dictionary<string, string> paths = new(StringComparer.OrdinalIgnoreCase);

    private AssetBundle(string path)
    {
        Name = System.IO.Path.GetFileName(path);
        archive = new BundleArchive(path);

        // Whole paths count before the names of files.
        foreach (var file in archive.Names)
        {
            addName(file, file);
        }

        foreach (var file in archive.Names)
        {
            addName(System.IO.Path.GetFileName(file), file);
        }

        Names = [.. archive.Names.Select(static name => name.ToLowerInvariant())];
        Scenes = [.. archive.Names.Where(static name => name.StartsWith(scenes, StringComparison.Ordinal))];
    }

    public override string Name { get; set; }

    /// <summary>The paths of all files, in lower case.</summary>
    public ImmutableArray<string> Names { get; }

    /// <summary>The paths of the scenes, as they are spelt.</summary>
    public ImmutableArray<string> Scenes { get; }

    /// <summary>The paths of all files, as they are spelt.</summary>
    public IEnumerable<string> Paths => archive.Names;

    /// <summary>Opens a file that <see cref="BundleWriter"/> made. Only its index is read.</summary>
    /// <exception cref="BundleException">The file cannot be opened, is damaged or is no bundle.</exception>
    public static AssetBundle Open(string path)
    {
        Engine.Current.CheckThread();
        var bundle = new AssetBundle(path);
        Engine.Current.Resources.Renew(bundle);
        return bundle;
    }

    /// <summary>Loads an asset; or a template, as its scene object or one of that object's components.</summary>
    /// <returns>Null if the bundle has no such file, or if that holds something else.</returns>
    public T? Load<T>(string name)
        where T : class => find(typeof(T), name) is { } known ? game.Resources.Load<T>(known) : null;

    /// <summary>Loads an asset and all that lies in the folder of its name.</summary>
    public T[] LoadAll<T>(string name)
        where T : class => find(typeof(T), name) is { } known ? game.Resources.LoadAll<T>(known, Paths) : [];

    /// <summary>Loads an asset while the game goes on.</summary>
    public AssetLoad<T> LoadAsync<T>(string name)
        where T : class => find(typeof(T), name) is { } known ? game.Resources.LoadAsync<T>(known) : new AssetLoad<T>(static () => Task.FromResult<T?>(null));

    /// <summary>Whether there is such a file in the bundle, but it can't be read.</summary>
    public bool IsDamaged(string name) =>
        find(typeof(SceneObject), name) is { } known && archive.Names.Any(file => withoutEnding(file) == known && !canRead(file));

    /// <summary>Closes the file. What was loaded from it is destroyed, or left to those who hold it: whoever loads it next gets a new one.</summary>
    public void Unload(bool unloadLoadedObjects)
    {
        game.CheckThread();

        if (Life == Life.Dead)
        {
            return;
        }

        Life = Life.Dead;
        game.Resources.Remove(this, unloadLoadedObjects);
        archive.Dispose();
    }

    public bool TryRead(string path, [NotNullWhen(true)] out byte[]? content)
    {
        try
        {
            return archive.TryRead(path, out content);
        }
        catch (ObjectDisposedException)
        {
            // Another thread reads ahead while the main thread closes the bundle.
            content = null;
            return false;
        }
    }

    private bool canRead(string path)
    {
        try
        {
            return archive.TryRead(path, out _);
        }
        catch (BundleException)
        {
            return false;
        }
    }

    private static string withoutEnding(string path) => path[..^System.IO.Path.GetExtension(path).Length];

    /// <summary>The name under which content of the type is loaded; null if the bundle has none.</summary>
    private string? find(Type type, string name)
    {
        if (Life == Life.Dead || !paths.TryGetValue(name, out var path))
        {
            return null;
        }

        return type == typeof(RawFile) ? path : withoutEnding(path);
    }

    private void addName(string name, string file)
    {
        paths.TryAdd(name, file);
        paths.TryAdd(withoutEnding(name), file);
    }
}
