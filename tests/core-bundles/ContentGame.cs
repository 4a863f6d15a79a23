using System.Globalization;
using System.IO.Compression;
using vrk.core.bundles.cache;
using vrk.core.bundles.caching;
using vrk.engine.storage;
using vrk.testing;

namespace vrk.core.bundles.tests;

/// <summary>A game, with the services of the real one, whose content comes in bundles from a host of its own.</summary>
public sealed class ContentGame : IDisposable
{
    public const string Branch = "1.59.1";
    public const string Folder = $"bundles-2/{Branch}/StandaloneWindows64/";

    private readonly List<SerializedAssetBundleDescriptor> bundles = [];
    private readonly SceneObject services;

    public ContentGame()
    {
        File.Copy(Path.Combine(Repository.Content, "services", "Content.xml"), Path.Combine(Game.Host.ContentFolder, "Services.xml"));
        services = Game.Engine.Resources.Load<SceneObject>("Services")!.Copy();
        Executor = services.AddComponent<CommandExecutor>();
        Manager = services.GetComponent<DictionaryBackedAssetBundles>()!;
        Requester = services.GetComponent<AssetRequester>()!;
        Provider = services.GetComponent<AssetCacheProvider>()!;
        Manager.ResetBundleManager(Config = new ContentConfig(Host.Url));
    }

    public HeadlessGame Game { get; } = new();

    public FileHost Host { get; } = new();

    public ContentConfig Config { get; }

    public CommandExecutor Executor { get; }

    public DictionaryBackedAssetBundles Manager { get; }

    public AssetRequester Requester { get; }

    public AssetCacheProvider Provider { get; }

    /// <summary>The names of the bundles that are in memory or on their way there.</summary>
    public IEnumerable<string> InUse =>
        bundles.Select(static bundle => bundle.name[..^SerializedAssetBundleDescriptor.Extension.Length])
            .Where(name => Manager.CurrentRequests.Contains(Find(name).UniqueID));

    public AssetBundleManifest Manifest => new() { bundles = [.. bundles] };

    /// <summary>Puts a bundle on the host and into the manifest, in place of other versions of it.</summary>
    /// <param name="name">Its name with the version, such as "ui_1".</param>
    /// <param name="needs">The bundles that its files need.</param>
    /// <param name="files">Paths and contents.</param>
    public void Offer(string name, string[] needs, params (string Path, string Content)[] files)
    {
        var file = Path.Combine(Game.Host.DataFolder, "bundle");
        var writer = new BundleWriter();

        foreach (var (path, content) in files)
        {
            writer.Add(path, System.Text.Encoding.UTF8.GetBytes(content));
        }

        writer.Write(file);
        var bytes = File.ReadAllBytes(file);
        var fileName = name + SerializedAssetBundleDescriptor.Extension;
        Host.Files[Folder + fileName] = bytes;
        bundles.RemoveAll(bundle => bundle.name.StartsWith(name[..(name.LastIndexOf('_') + 1)], StringComparison.Ordinal));
        bundles.Add(new SerializedAssetBundleDescriptor
        {
            name = fileName,
            s = bytes.Length,
            crc = Checksum.Of(bytes),
            @as = [.. files.Select(entry => new SerializedAssetBundleDescriptor.Asset
            {
                a = Path.ChangeExtension(entry.Path, null).ToLowerInvariant(),
                d = [.. needs.Select(need => need + SerializedAssetBundleDescriptor.Extension)],
            })],
        });
    }

    /// <summary>Puts the manifest on the host.</summary>
    public void Publish(int version, string? json = null)
    {
        using var packed = new MemoryStream();

        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
        {
            gzip.Write(json is null ? JSON.ToBytes(Manifest) : System.Text.Encoding.UTF8.GetBytes(json));
        }

        var number = version.ToString(CultureInfo.InvariantCulture);
        Host.Files[$"{Folder}en_US_manifest_{number}.manifest"] = packed.ToArray();
        Host.Files[Folder + "manifest.version"] = System.Text.Encoding.ASCII.GetBytes(number + "\n");
    }

    /// <summary>Installs the manifest as it stands, as after an update.</summary>
    public void Install(int version)
    {
        Manager.ResetBundleManager(Config);
        Manager.CacheManifest(Manifest, version, crManifest: false);
    }

    public AssetBundleDescriptor Find(string name) =>
        Manager.GetBasicDescriptorForBundle(name + SerializedAssetBundleDescriptor.Extension)!;

    /// <summary>Downloads and opens a bundle.</summary>
    public AssetBundleRequest Open(string name)
    {
        var request = Download(name);
        Manager.SetBundle(request);
        return request;
    }

    public AssetBundleRequest Download(string name)
    {
        var request = Manager.RequestBundle(Find(name));
        Manager.Load(request);
        Game.WaitForThreads(() => request.Loaded);
        return request;
    }

    /// <summary>Runs a command to its end.</summary>
    public T Run<T>(T command)
        where T : Command
    {
        Executor.Execute(command);
        Game.WaitForThreads(() => command.Completed);
        return command;
    }

    public void Dispose()
    {
        Game.Dispose();
        Host.Dispose();
    }
}
