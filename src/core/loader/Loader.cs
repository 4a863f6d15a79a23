using System.Runtime.CompilerServices;

namespace vrk.core.loader;

/// <summary>
/// Loads assets, templates and scenes by name, wherever they lie. The scene's one loader says in which places they are looked
/// for; without one that is wherever the engine finds content by itself.
/// </summary>
public sealed partial class Loader : Component
{
    /// <summary>The strategy of all calls that name none.</summary>
    public const string DefaultLoadStrategyName = "Default";

    private static readonly PerGame<StrongBox<Loader?>> instance = new(static () => new StrongBox<Loader?>());

    /// <summary>Read when the loader is created.</summary>
    [Authored]
    public SerializedLoaderStrategy[] loaderStrategies = [];

    private readonly Dictionary<string, LoaderStrategy> strategyLookup = [];

    /// <summary>The scene's loader; null if there is none.</summary>
    public static Loader? Instance
    {
        get => instance.Value.Value is var loader && loader.Exists() ? loader : null;
        set => instance.Value.Value = value;
    }

    /// <summary>Changes where things are looked for from now on.</summary>
    /// <param name="strategyName">One of the strategies of the scene's loader.</param>
    public static void SetDefaultLoaderStrategy(string strategyName)
    {
        var strategies = guaranteeInstance().strategyLookup;

        if (!strategies.TryGetValue(strategyName, out var strategy))
        {
            Log.Error($"No loader strategy named {strategyName} found to set as default.");
            return;
        }

        Log.Warning($"Setting default loader strategy to {strategyName}");
        strategies[DefaultLoadStrategyName] = strategy;
    }

    protected override void OnCreated()
    {
        if (Instance.Exists())
        {
            throw new InvalidOperationException("Cannot have multiple Loader instances.");
        }

        Instance = this;

        foreach (var authored in loaderStrategies)
        {
            check(authored);
            strategyLookup.Add(authored.lookupName, authored.strategy);

            if (authored.isDefault)
            {
                strategyLookup.Add(DefaultLoadStrategyName, authored.strategy);
            }
        }

        if (!strategyLookup.ContainsKey(DefaultLoadStrategyName))
        {
            Log.Info("No default load strategy set; setting the default to load from Resources.");
            strategyLookup.Add(DefaultLoadStrategyName, fromResources());
        }
    }

    private static Loader guaranteeInstance()
    {
        if (!Instance.Exists())
        {
            Log.Warning("Loader was used without a Loader component instance in the scene. Creating a default one for you.");
            new SceneObject(nameof(Loader)).AddComponent<Loader>();
        }

        return Instance!;
    }

    private static LoaderStrategy fromResources()
    {
        var resources = new ResourcesLoadSource();
        return new LoaderStrategy
        {
            orderedAssetLoaders =
            [
                new AssetLoader { mode = LoaderMode.Synchronous, loadSource = resources },
                new AssetLoader { mode = LoaderMode.Asynchronous, loadSource = resources },
            ],
            sceneLoadSource = new BuildSettingsSceneLoadSource(),
        };
    }

    private void check(SerializedLoaderStrategy authored)
    {
        var name = authored.lookupName;

        if (name.IsEmpty())
        {
            throw new InvalidOperationException("Cannot have a null or empty lookup name for a loader strategy.");
        }

        if (name == DefaultLoadStrategyName)
        {
            throw new InvalidOperationException($"Cannot use the default load strategy name {name} as a lookup name.");
        }

        if (strategyLookup.ContainsKey(name))
        {
            throw new InvalidOperationException($"Cannot have multiple loader strategies named {name}.");
        }

        if (authored.isDefault && strategyLookup.ContainsKey(DefaultLoadStrategyName))
        {
            throw new InvalidOperationException("Cannot have multiple loader strategies defined as the default.");
        }
    }

    public sealed class SerializedLoaderStrategy
    {
        [Authored]
        public string lookupName = "";

        /// <summary>Whether calls that name no strategy use this one.</summary>
        [Authored]
        public bool isDefault;

        [Authored]
        public LoaderStrategy strategy = null!;
    }
}
