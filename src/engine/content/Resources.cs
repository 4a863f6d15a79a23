using System.Collections.Concurrent;
using System.Collections.Immutable;
using vrk.engine.storage;

namespace vrk.engine.content;

/// <summary>
/// Loads content by name, which is the path of a file below the content folder without its ending. There is one loaded
/// thing for each name: copy a template before changing it. What is on this device is there within the same call.
/// </summary>
public sealed class Resources : ISceneSource
{
    private const string xml = ".xml";
    private const string scenes = "scenes/";

    private readonly Engine game;
    private readonly Plans plans;
    private readonly AssetStore store = new();
    private readonly HashSet<(Type, string)> missing = [];
    private readonly HashSet<ContentFault> reported = [];

    /// <summary>Assets that another thread reads, or has read, ahead of their use.</summary>
    private readonly ConcurrentDictionary<AssetKey, Lazy<Asset?>> ahead = [];

    private ImmutableArray<IContentSource> sources;
    private ImmutableArray<AssetKind> kinds = [];

    internal Resources(Engine game)
    {
        this.game = game;
        plans = new Plans(this);
        sources = [new FolderSource(game.Host.ContentFolder)];
        AddKind(content => new RawFile(content), "");
    }

    /// <summary>Where files are looked for, in this order.</summary>
    public ImmutableArray<IContentSource> Sources
    {
        get => sources;
        set
        {
            sources = value;
            missing.Clear();
            plans.Forget();
        }
    }

    /// <summary>Gets each fault of the content once, in place of the log.</summary>
    internal Action<ContentFault>? FaultFound { get; set; }

    /// <summary>Has files with some endings loaded as assets of a class.</summary>
    /// <param name="read">Makes the asset, on any thread.</param>
    /// <param name="endings">With their dots, the preferred one first.</param>
    public void AddKind<T>(Func<byte[], T> read, params string[] endings)
        where T : Asset => kinds = kinds.Add(new AssetKind(typeof(T), endings, read));

    /// <summary>Loads an asset; or a template, as its scene object, one of that object's components or an interface of one.</summary>
    /// <returns>Null, and one warning in the log, if there is none.</returns>
    public T? Load<T>(string name)
        where T : class
    {
        game.CheckThread();
        object? found = null;

        if (!missing.Contains((typeof(T), name)) && Find(typeof(T), name, out found) is { } problem)
        {
            missing.Add((typeof(T), name));
            Log.Warning(problem);
        }

        return (T?)found;
    }

    /// <summary>Loads an asset while the game goes on: another thread reads and unpacks its file.</summary>
    public AssetLoad<T> LoadAsync<T>(string name)
        where T : class =>
        new(async () =>
        {
            if (!places(typeof(T), name).Any(place => store.Find(place.Key).Exists()))
            {
                await Task.Run(() => readAhead(typeof(T), name));
            }

            return Load<T>(name);
        });

    /// <summary>Destroys a loaded asset or template. Whoever loads it next gets a new one.</summary>
    public void Unload(EngineObject? asset) => (asset is Component component ? component.Object : asset).DestroyNow();

    /// <summary>Forgets what nothing in the game refers to any more. This takes a full garbage collection.</summary>
    public Operation UnloadUnused() => new AssetLoad<object>(async () =>
    {
        await store.ForgetUnused();
        return null;
    });

    /// <summary>Builds the scene whose file has that name in the folder "scenes".</summary>
    bool ISceneSource.Build(string name) => plans.Find(scenes + name) is { IsScene: true } plan && buildScene(plan);

    /// <summary>What a member of the type gets when a file names an asset or template.</summary>
    /// <returns>Null, or why there is none.</returns>
    internal string? Find(Type type, string name, out object? found)
    {
        EngineObject? asset = null;

        foreach (var (key, kind) in places(type, name))
        {
            asset = store.Find(key);

            if (!asset.Exists())
            {
                asset = kind is null ? build(key) : take(key, kind);
            }

            if (asset.Exists())
            {
                break;
            }
        }

        found = type.IsInstanceOfType(asset) ? asset
            : asset is SceneObject template ? template.Components.Find(type.IsInstanceOfType)
            : null;

        return found is not null ? null
            : asset.Exists() ? $"\"{name}\" has no {type.Name}."
            : Missing(typeof(Asset).IsAssignableFrom(type) ? type.Name : "template", name);
    }

    /// <summary>Reads a file from the first source that has it.</summary>
    internal byte[]? Read(string path)
    {
        foreach (var source in sources)
        {
            try
            {
                if (source.TryRead(path, out var content))
                {
                    return content;
                }
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or BundleException)
            {
                Report(new ContentFault(path, 0, failure.Message));
            }
        }

        return null;
    }

    internal void Report(ContentFault fault)
    {
        lock (reported)
        {
            if (!reported.Add(fault))
            {
                return;
            }
        }

        if (FaultFound is { } listener)
        {
            listener(fault);
        }
        else
        {
            Log.Error(fault.ToString());
        }
    }

    /// <summary>Says that there is no such file, or that it holds something else.</summary>
    internal string Missing(string what, string name)
    {
        if (Read(name + xml) is not null)
        {
            return plans.Find(name) is null ? $"The {what} \"{name}\" can't be read." : $"\"{name}\" is no {what}.";
        }

        var names = sources.SelectMany(source => source.Paths).Select(path => path[..^Path.GetExtension(path).Length]);
        return $"There is no {what} \"{name}\"." + Nearest.Hint(name, names);
    }

    /// <summary>Loads the file at a path, whatever it is, for the sake of the faults that turn up.</summary>
    internal void Check(string path)
    {
        var ending = Path.GetExtension(path);
        var key = new AssetKey(path[..^ending.Length], ending);

        if (ending != xml)
        {
            foreach (var kind in kinds.Where(kind => kind.Endings.Contains(ending)))
            {
                take(key, kind);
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

    /// <summary>Destroys everything that was loaded.</summary>
    internal void Clear() => store.Clear();

    /// <summary>The files that may hold what is asked for. Those without a kind are XML.</summary>
    private IEnumerable<(AssetKey Key, AssetKind? Kind)> places(Type type, string name)
    {
        foreach (var kind in kinds)
        {
            if (type.IsAssignableFrom(kind.Type))
            {
                foreach (var ending in kind.Endings)
                {
                    yield return (new AssetKey(name, ending), kind);
                }
            }
        }

        yield return (new AssetKey(name, xml), null);
    }

    private void readAhead(Type type, string name)
    {
        foreach (var (key, kind) in places(type, name))
        {
            if (kind is null ? plans.Find(name) is not null : readOnce(key, kind).Value.Exists())
            {
                return;
            }
        }
    }

    private Lazy<Asset?> readOnce(AssetKey key, AssetKind kind) => ahead.GetOrAdd(key, key => new Lazy<Asset?>(() => read(key, kind)));

    private Asset? read(AssetKey key, AssetKind kind)
    {
        if (Read(key.Path) is not { } content)
        {
            return null;
        }

        try
        {
            var asset = kind.Read(content);
            asset.Name = key.Name;
            return asset;
        }
        catch (Exception failure)
        {
            Report(new ContentFault(key.Path, 0, failure.Message));
            return null;
        }
    }

    private Asset? take(AssetKey key, AssetKind kind)
    {
        var asset = readOnce(key, kind).Value;
        ahead.TryRemove(key, out _);
        store.Add(key, asset);
        return asset;
    }

    /// <summary>Makes what an XML file describes: a template or a data asset.</summary>
    private EngineObject? build(AssetKey key)
    {
        if (plans.Find(key.Name) is not { IsScene: false } plan)
        {
            return null;
        }

        var building = new Building(plan, this);

        // Known before its members are set, since these may lead back to it.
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
