using System.Collections.Immutable;

namespace vrk.engine.content;

/// <summary>
/// Loads content by name, which is the path of a file below the content folder without its ending. There is one loaded
/// thing for each name: copy a template before changing it. What is on this device is there within the same call.
/// </summary>
public sealed class Resources : ISceneSource
{
    private const string scenes = "scenes/";

    /// <summary>How long the game may be held up within a frame for what isn't needed yet, in seconds.</summary>
    private const double longestBit = 0.004;

    private readonly Engine game;
    private readonly ContentFiles files;
    private readonly Plans plans;
    private readonly AssetFiles assets;
    private readonly AssetStore store = new();
    private readonly HashSet<(Type, string)> missing = [];

    /// <summary>What the log has said of.</summary>
    private readonly HashSet<(Type, string)> missed = [];

    internal Resources(Engine game)
    {
        this.game = game;
        files = new ContentFiles(new FolderSource(game.Host.ContentFolder));
        plans = new Plans(files);
        assets = new AssetFiles(files);
        AddKind(content => new RawFile(content), "");
    }

    /// <summary>Where files are looked for, in this order. An <see cref="AssetBundle"/> that is opened comes first.</summary>
    public ImmutableArray<IContentSource> Sources
    {
        get => files.Sources;
        set
        {
            files.Sources = value;
            missing.Clear();
            plans.Forget();
        }
    }

    /// <summary>
    /// The keys of all texts. Given before anything is loaded, they make it a fault to ask for another one. The game itself gets its
    /// texts later, so it gives none.
    /// </summary>
    public IReadOnlySet<string>? KnownTexts
    {
        set => files.KnownTexts = value;
    }

    /// <summary>Gets each fault of the content once, in place of the log.</summary>
    internal Action<ContentFault>? FaultFound
    {
        set => files.FaultFound = value;
    }

    /// <summary>Has files with some endings loaded as assets of a class.</summary>
    /// <param name="read">Makes the asset, on any thread.</param>
    /// <param name="endings">With their dots, the preferred one first.</param>
    public void AddKind<T>(Func<byte[], T> read, params string[] endings)
        where T : Asset => assets.Add(new AssetKind(typeof(T), endings, read));

    /// <summary>
    /// Gets to know the classes that some files name, on another thread and before there is a game: it then reads its first files in a
    /// fraction of the time.
    /// </summary>
    /// <param name="folder">The content folder.</param>
    /// <param name="names">The paths of the files, without their endings. There may be none.</param>
    public static void LearnClasses(string folder, params string[] names) => Background.Run(() =>
    {
        // The game itself reports what is wrong.
        var plans = new Plans(new ContentFiles(new FolderSource(folder)) { FaultFound = static _ => { } });
        Array.ForEach(names, name => plans.Find(name));
    });

    /// <summary>Loads an asset; or a template, as its scene object, one of that object's components or an interface of one.</summary>
    /// <returns>Null, and one warning in the log, if there is none.</returns>
    public T? Load<T>(string name)
        where T : class
    {
        var found = TryLoad<T>(name);

        if (!found.Exists() && missed.Add((typeof(T), name)))
        {
            Log.Warning(problemOf(typeof(T), name));
        }

        return found;
    }

    /// <summary>As <see cref="Load"/>, for those who know what to do if there is none.</summary>
    public T? TryLoad<T>(string name)
        where T : class
    {
        game.CheckThread();

        if (missing.Contains((typeof(T), name)))
        {
            return null;
        }

        var found = find(typeof(T), name);

        if (found is null)
        {
            missing.Add((typeof(T), name));
        }

        return (T?)found;
    }

    /// <summary>Loads what has a name, and all that lies in the folder of that name, by their paths.</summary>
    public T[] LoadAll<T>(string name)
        where T : class => LoadAll<T>(name, files.Paths);

    /// <summary>Loads an asset while the game goes on: another thread reads and unpacks its file. There may be none.</summary>
    public AssetLoad<T> LoadAsync<T>(string name)
        where T : class =>
        new(async () =>
        {
            await read(typeof(T), name);
            var found = TryLoad<T>(name);
            forgetRead(typeof(T), name);
            return found;
        });

    /// <summary>
    /// Loads all that a scene or template needs while the game goes on: other threads read it, and what is made of that comes bit by bit.
    /// Making the thing itself then takes a fraction of the time, for as long as somebody holds the result.
    /// </summary>
    /// <param name="name">The path of its file, without the ending.</param>
    public AssetLoad<IReadOnlyList<object>> LoadNeedsAsync(string name) =>
        new(async () =>
        {
            var needs = await Task.Run(() => plans.FindNeeds(name));
            var reading = needs.ConvertAll(need => read(need.Type, need.Name));
            var loaded = new List<object>();
            var begun = game.Clock.Real;

            foreach (var ((type, need), read) in needs.Zip(reading))
            {
                await read;

                if (game.Clock.Real - begun > longestBit)
                {
                    await Task.Yield();
                    begun = game.Clock.Real;
                }

                if (find(type, need) is { } found)
                {
                    loaded.Add(found);
                }

                forgetRead(type, need);
            }

            return loaded;
        });

    /// <summary>Destroys a loaded asset or template. Whoever loads it next gets a new one.</summary>
    public void Unload(EngineObject? asset) => (asset is Component component ? component.Object : asset).DestroyNow();

    /// <summary>Forgets what nothing in the game refers to any more. This takes a full garbage collection.</summary>
    public Operation UnloadUnused() => new AssetLoad<object>(async () =>
    {
        await store.ForgetUnused();
        return null;
    });

    /// <summary>
    /// Takes in newer files, which count before all others: a bundle that was opened, for example. What was loaded by their names, or made
    /// of that, is left to those who hold it: whoever loads it next gets a new one.
    /// </summary>
    /// <param name="newer">May have been taken in before, with fewer files or older ones.</param>
    public void Renew(IContentSource newer)
    {
        files.Sources = files.Sources.Remove(newer).Insert(0, newer);
        forget(newer, destroys: false);
    }

    /// <summary>Forgets a bundle that is being closed, with everything that was loaded from it.</summary>
    internal void Remove(AssetBundle bundle, bool destroys)
    {
        files.Sources = files.Sources.Remove(bundle);
        forget(bundle, destroys);
    }

    /// <summary>Builds the scene whose file has that name in the folder "scenes".</summary>
    bool ISceneSource.Build(string name) => plans.Find(scenes + name) is { IsScene: true } plan && buildScene(plan);

    /// <summary>What a member of the type gets when a file names an asset or template.</summary>
    /// <returns>Null, or why there is none.</returns>
    internal string? Find(Type type, string name, out object? found)
    {
        found = find(type, name);
        return found is null ? problemOf(type, name) : null;
    }

    internal T[] LoadAll<T>(string name, IEnumerable<string> paths)
        where T : class
    {
        string[] endings = [.. assets.Places(typeof(T), "").Select(static place => place.Key.Ending).DefaultIfEmpty(FilePlan.Ending)];
        var names = new SortedSet<string>(StringComparer.Ordinal);

        foreach (var path in paths)
        {
            if (path.StartsWith(name, StringComparison.Ordinal)
                && Array.Find(endings, ending => path.EndsWith(ending, StringComparison.Ordinal)) is { } ending
                && path[..^ending.Length] is var found
                && (found == name || found.StartsWith(name + "/", StringComparison.Ordinal)))
            {
                names.Add(found);
            }
        }

        return [.. names.Select(TryLoad<T>).OfType<T>()];
    }

    /// <summary>Reads a file as it is, on any thread; null if there is none at that path.</summary>
    internal byte[]? Read(string path) => files.Read(path);

    /// <summary>Loads the file at a path, whatever it is, for the sake of the faults that turn up.</summary>
    internal void Check(string path)
    {
        var ending = Path.GetExtension(path);
        var key = new AssetKey(path[..^ending.Length], ending);

        if (ending != FilePlan.Ending)
        {
            foreach (var kind in assets.KindsOf(ending))
            {
                store.Add(key, assets.Take(key, kind));
            }
        }
        else if (plans.Find(key.Name) is not { IsScene: true } plan)
        {
            build(key);
        }
        else if (!key.Name.StartsWith(scenes, StringComparison.Ordinal))
        {
            plan.Report(0, $"Scenes are found in {scenes} only.");
        }
        else
        {
            game.Scenes.MakeInert(() => buildScene(plan));
        }
    }

    /// <summary>Destroys everything that was loaded, and closes the bundles.</summary>
    internal void Clear()
    {
        foreach (var bundle in files.Sources.OfType<AssetBundle>())
        {
            bundle.Unload(unloadLoadedObjects: true);
        }

        store.Clear();
    }

    private object? find(Type type, string name)
    {
        var asset = known(type, name);

        if (!asset.Exists())
        {
            asset = load(type, name);
        }

        return type.IsInstanceOfType(asset) ? asset
            : asset is SceneObject template ? template.Components.Find(type.IsInstanceOfType)
            : null;
    }

    /// <summary>Why there is nothing of the type under a name.</summary>
    private string problemOf(Type type, string name) =>
        known(type, name).Exists()
            ? $"\"{name}\" has no {type.Name}."
            : plans.Missing(typeof(Asset).IsAssignableFrom(type) ? type.Name : "template", name);

    private void forget(IContentSource source, bool destroys)
    {
        missing.Clear();
        var names = new HashSet<string>();

        foreach (var path in source.Paths)
        {
            var ending = Path.GetExtension(path);
            var name = path[..^ending.Length];
            names.Add(name);
            forget(new AssetKey(name, ending), destroys);
            forget(new AssetKey(path, ""), destroys);
        }

        foreach (var name in plans.Forget(names))
        {
            forget(new AssetKey(name, FilePlan.Ending), destroys: false);
        }
    }

    private void forget(AssetKey key, bool destroys)
    {
        assets.Forget(key);
        var asset = store.Remove(key);

        if (destroys)
        {
            asset.DestroyNow();
        }
    }

    private EngineObject? known(Type type, string name)
    {
        foreach (var (key, _) in assets.Places(type, name))
        {
            var asset = store.Find(key);

            if (asset.Exists())
            {
                return asset;
            }
        }

        return store.Find(new AssetKey(name, FilePlan.Ending));
    }

    /// <summary>Has another thread read what will be loaded, unless it is.</summary>
    private Task read(Type type, string name) =>
        known(type, name).Exists()
            ? Task.CompletedTask
            : Task.Run(() => assets.Places(type, name).Any(place => assets.ReadAhead(place.Key, place.Kind).Exists()) || plans.Find(name) is not null);

    /// <summary>If somebody else has loaded it meanwhile, it was read for nothing.</summary>
    private void forgetRead(Type type, string name)
    {
        foreach (var (key, _) in assets.Places(type, name))
        {
            assets.Forget(key);
        }
    }

    private EngineObject? load(Type type, string name)
    {
        foreach (var (key, kind) in assets.Places(type, name))
        {
            var asset = assets.Take(key, kind);

            if (asset.Exists())
            {
                store.Add(key, asset);
                return asset;
            }
        }

        return build(new AssetKey(name, FilePlan.Ending));
    }

    /// <summary>Makes what an XML file describes: a template or a data asset.</summary>
    private EngineObject? build(AssetKey key)
    {
        if (plans.Find(key.Name) is not { IsScene: false } plan)
        {
            return null;
        }

        var building = new Building(plan, this);
        return game.Scenes.MakeInert<EngineObject?>(() => plan.Root is null ? buildData(key, plan, building) : buildTemplate(key, building));
    }

    private bool buildScene(FilePlan plan)
    {
        var building = new Building(plan, this);
        building.MakeObjects();
        building.Fill();
        return true;
    }

    private SceneObject buildTemplate(AssetKey key, Building building)
    {
        var template = building.MakeObjects()!;

        // Known before its members are set, since these may lead back to it.
        store.Add(key, template);
        building.Fill();
        template.Transform.Detach();
        return template;
    }

    private Asset? buildData(AssetKey key, FilePlan plan, Building building)
    {
        if (plan.Data is not { } data || !data.TryCreate(building, out var made))
        {
            return null;
        }

        var asset = (Asset)made!;
        asset.Name = key.Name;
        store.Add(key, asset);
        data.Fill(asset, building);
        return asset;
    }
}
