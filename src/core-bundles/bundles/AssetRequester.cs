using System.Globalization;
using vrk.core.commands;

namespace vrk.z4bundles.bundles;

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
        foreach (var command in CommandRegistry.GetRunningCommands().OfType<ICancelable>().ToList())
        {
            command.Cancel();
        }
    }

    /// <inheritdoc cref="BundleManager.ResetBundleManager"/>
    public void ResetBundleManager(IAssetBundleConfig config) => bundleManager.ResetBundleManager(config);

    /// <summary>A request that brings a bundle to this device without opening it.</summary>
    public BundleRequest GetManual(AssetBundleDescriptor descriptor) => new(descriptor.name, descriptor, bundleManager);

    protected override void OnCreated() =>
        antiCacheMechanism = string.Create(CultureInfo.InvariantCulture, $"?{Engine.Current.Host.Now.ToUnixTimeSeconds()}");
}
