using System.Globalization;
using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;
using vrk.core.bundles;
using vrk.core.bundles.cache;
using vrk.engine.storage;

namespace vantrel.tools;

/// <summary>
/// Packs content into the files that a content host offers: bundles, their manifests for each language, and the lists of
/// categories. Versions follow from the content, so what has not changed is not downloaded again.
/// </summary>
internal sealed partial class Packer(string contentFolder, string hostFolder)
{
    /// <summary>
    /// Names of bundles begin with the language whose players get them, in this many characters, or with this word. Lists leave
    /// it out.
    /// </summary>
    private const string everyLanguage = "every_";

    /// <summary>Names all files that are in bundles. Programs that are run from where they are developed leave these out of what ships with them.</summary>
    private const string listFile = "packed.txt";

    private const string platform = "StandaloneWindows64";

    private readonly HashSet<string> written = [];

    public void Run()
    {
        var plan = BundlePlan.Read(contentFolder);
        var places = new Dictionary<string, PlannedBundle>(StringComparer.OrdinalIgnoreCase);

        foreach (var bundle in plan.Bundles)
        {
            foreach (var file in bundle.Files)
            {
                // Content finds other content by these names.
                var name = Path.ChangeExtension(file, null);

                if (!places.TryAdd(name, bundle) && places[name] != bundle)
                {
                    throw new FormatException($"bundles.txt: {name} is in {places[name].Name} and in {bundle.Name}.");
                }
            }
        }

        checkScreens(places);

        foreach (var branch in plan.Bundles.GroupBy(static bundle => bundle.Branch))
        {
            writeBranch(branch.Key, [.. branch], places);
        }

        // The game takes each line for the beginning of a name.
        var lists = plan.Categories.ToDictionary(
            static category => category.Key, static category => string.Join('\n', category.Value.Select(static name => name + "_")));
        var version = versionOf(Encoding.UTF8.GetBytes(string.Join('\n', lists)));

        foreach (var (category, list) in lists)
        {
            write($"bundlelists/{category}_{version}.txt", Encoding.UTF8.GetBytes(list));
        }

        write("bundlelists/categories.version", Encoding.ASCII.GetBytes(version));
        write(listFile, Encoding.UTF8.GetBytes(string.Join('\n', plan.Bundles.SelectMany(static bundle => bundle.Files))));
        removeOld();
    }

    private static string versionOf(byte[] content) => (Checksum.Of(content) & int.MaxValue).ToString(CultureInfo.InvariantCulture);

    /// <summary>What files refer to stands in quotes, alone or in a list.</summary>
    [GeneratedRegex("""(?<=["\s,])[\w./-]+/[\w./-]+(?=["\s,])""")]
    private static partial Regex names { get; }

    [GeneratedRegex("(?<=template=\")[^\"]+")]
    private static partial Regex templates { get; }

    /// <summary>
    /// A screen that ships with the program finds none of the templates that players download. Nobody would notice where content lies
    /// unpacked.
    /// </summary>
    private void checkScreens(Dictionary<string, PlannedBundle> places)
    {
        var folder = Path.Combine(contentFolder, "scenes");

        foreach (var file in Directory.Exists(folder) ? Directory.EnumerateFiles(folder, "*.xml") : [])
        {
            var scene = $"scenes/{Path.GetFileNameWithoutExtension(file)}";

            // Only those who develop content open the gallery.
            if (scene != "scenes/gallery" && !places.ContainsKey(scene)
                && templates.Matches(File.ReadAllText(file)).Select(static match => match.Value).FirstOrDefault(places.ContainsKey) is { } shown)
            {
                throw new FormatException($"bundles.txt: {scene} shows {shown}, so it has to be in {places[shown].Name}, too.");
            }
        }
    }

    private void writeBranch(string branch, List<PlannedBundle> bundles, Dictionary<string, PlannedBundle> places)
    {
        var folder = $"bundles-2/{branch}/{platform}/";
        var packed = bundles.ToDictionary(static bundle => bundle, pack);
        var fileNames = packed.ToDictionary(
            static bundle => bundle.Key,
            static bundle => $"{everyLanguage}{bundle.Key.Name}_{versionOf(bundle.Value)}{SerializedAssetBundleDescriptor.Extension}");

        foreach (var (bundle, content) in packed)
        {
            write(folder + fileNames[bundle], content);
        }

        var manifest = JSON.ToBytes(new AssetBundleManifest
        {
            bundles = [.. bundles.Select(bundle => new SerializedAssetBundleDescriptor
            {
                name = fileNames[bundle],
                s = packed[bundle].Length,
                crc = Checksum.Of(packed[bundle]),
                @as = [.. bundle.Files.Select(file => new SerializedAssetBundleDescriptor.Asset
                {
                    a = Path.ChangeExtension(file, null).ToLowerInvariant(),
                    d = needsOf(bundle, file, places) is { Length: > 0 } needs ? [.. needs.Select(need => fileNames[need])] : null,
                })],
            })],
        });

        var version = versionOf(manifest);
        using var smaller = new MemoryStream();

        using (var gzip = new GZipStream(smaller, CompressionLevel.SmallestSize, leaveOpen: true))
        {
            gzip.Write(manifest);
        }

        foreach (var locale in Enum.GetNames<TextLocalization.Locale>())
        {
            write($"{folder}{locale}_manifest_{version}.manifest", smaller.ToArray());
        }

        // Last, since a server may be offering the folder meanwhile.
        write(folder + "manifest.version", Encoding.ASCII.GetBytes(version));
    }

    private byte[] pack(PlannedBundle bundle)
    {
        var writer = new BundleWriter();

        foreach (var file in bundle.Files)
        {
            writer.Add(file, File.ReadAllBytes(Path.Combine(contentFolder, file)), pack: Path.GetExtension(file) is ".xml" or ".sksl");
        }

        var whole = Path.Combine(hostFolder, "bundle");
        Directory.CreateDirectory(hostFolder);
        writer.Write(whole);
        var content = File.ReadAllBytes(whole);
        File.Delete(whole);
        return content;
    }

    /// <summary>
    /// The other bundles in which something lies that a file names, or another file of its own bundle that it builds on. What
    /// those need in turn the game finds out itself.
    /// </summary>
    private PlannedBundle[] needsOf(PlannedBundle bundle, string file, Dictionary<string, PlannedBundle> places)
    {
        var needs = new List<PlannedBundle>();
        var known = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        follow(Path.ChangeExtension(file, null));
        return [.. needs];

        void follow(string name)
        {
            var place = Path.Combine(contentFolder, name + ".xml");

            if (!known.Add(name) || !File.Exists(place))
            {
                return;
            }

            foreach (var named in names.Matches(File.ReadAllText(place)).Select(static match => match.Value))
            {
                var home = places.GetValueOrDefault(named);

                if (home == bundle)
                {
                    follow(named);
                }
                else if (home is not null && !needs.Contains(home))
                {
                    needs.Add(home.Branch == bundle.Branch ? home : throw new FormatException($"{name} needs {named}, which belongs to another branch."));
                }
            }
        }
    }

    private void write(string path, byte[] content)
    {
        var file = Path.GetFullPath(Path.Combine(hostFolder, path));
        written.Add(file);

        if (!File.Exists(file) || !File.ReadAllBytes(file).AsSpan().SequenceEqual(content))
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            AtomicFile.Write(file, stream => stream.Write(content));
        }
    }

    private void removeOld()
    {
        foreach (var file in Directory.GetFiles(hostFolder, "*", SearchOption.AllDirectories))
        {
            if (!written.Contains(Path.GetFullPath(file)))
            {
                File.Delete(file);
            }
        }
    }
}
