using System.Globalization;

namespace vrk.core.bundles;

/// <summary>Makes the requests for what lies in bundles.</summary>
public sealed partial class AssetRequester : Component
{
    [Authored]
    public BundleManager bundleManager = null!;

    /// <summary>
    /// What is added to addresses, so that nobody on the way answers with what it has from an earlier run.
    /// </summary>
    public string antiCacheMechanism { get; set; } = "";

    public bool UseVerboseLogging => bundleManager.UseVerboseLogging;

    public static AssetRequester Find() => Finder.FindOrThrow<AssetRequester>();

    /// <summary>Gives up all requests that are running.</summary>
    public static void StopAllRequests()
    {
        // Those that are stopped may start others.
        foreach (var command in CommandRegistry.GetRunningCommands().OfType<CancelableRequest>().ToList())
        {
            command.Cancel();
        }
    }

    /// <inheritdoc cref="BundleManager.ResetBundleManager"/>
    public void ResetBundleManager(IAssetBundleConfig config) => bundleManager.ResetBundleManager(config);

    /// <summary>A request for an asset or a template, which begins when it is run; null for an empty name.</summary>
    /// <param name="assetName">The asset's name.</param>
    /// <param name="descriptor">The bundle that it is in.</param>
    /// <param name="asyncGet">Whether its file is read while the game goes on.</param>
    public AssetRequest<T>? Get<T>(AssetName assetName, AssetBundleDescriptor descriptor, bool asyncGet)
        where T : class => isNamed(assetName) ? new AssetRequest<T>(assetName, descriptor, bundleManager, asyncGet) : null;

    /// <inheritdoc cref="Get"/>
    public SpriteRequest? GetSprite(AssetName assetName, AssetBundleDescriptor descriptor, bool asyncGet) =>
        isNamed(assetName) ? new SpriteRequest(assetName, descriptor, bundleManager, asyncGet) : null;

    public SceneRequest GetScene(AssetName sceneName, AssetBundleDescriptor descriptor) => new(sceneName, descriptor, bundleManager);

    /// <summary>A request that brings a bundle to this device without opening it.</summary>
    public BundleRequest GetManual(AssetBundleDescriptor descriptor) => new(descriptor.name, descriptor, bundleManager);

    /// <summary>Whatever was asked for before is asked for anew, past all caches on the way.</summary>
    public void RenewAntiCacheMechanism() =>
        antiCacheMechanism = string.Create(CultureInfo.InvariantCulture, $"?{Engine.Current.Host.Now.ToUnixTimeSeconds()}");

    protected override void OnCreated() => RenewAntiCacheMechanism();

    private bool isNamed(AssetName assetName)
    {
        if (UseVerboseLogging)
        {
            Log.Warning(assetName.Name.Length == 0 ? "Asset has gone out of scope." : $"Asset for {assetName} starting");
        }

        return assetName.Name.Length > 0;
    }
}
