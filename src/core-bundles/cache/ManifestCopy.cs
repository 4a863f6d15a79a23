using System.Globalization;
using System.IO.Compression;
using System.Text;
using vrk.core.device;
using vrk.core.fileio;
using vrk.engine.storage;

namespace vrk.core.bundles.cache;

/// <summary>This device's copy of a manifest, and of its version. Usable from every thread.</summary>
internal sealed class ManifestCopy(ManifestInfo info)
{
    private readonly string file = Path.Join(Paths.AppDataPath(), info.File);
    private readonly string versionFile = Path.Join(Paths.AppDataPath(), info.VersionFile);

    /// <summary>Reads a manifest as the content host sends it.</summary>
    /// <exception cref="Exception">It is damaged, in whatever way.</exception>
    public static (string Json, AssetBundleManifest Manifest) Unpack(byte[] packed)
    {
        using var reader = new StreamReader(new GZipStream(new MemoryStream(packed), CompressionMode.Decompress), Encoding.UTF8);
        var json = reader.ReadToEnd();
        return (json, parse(json));
    }

    /// <summary>
    /// Deletes the copies that count for other addresses than this one. Those of a server on this machine would otherwise gather, since it
    /// takes another port where its own is taken.
    /// </summary>
    public static void ForgetOthers(string folder, string origin)
    {
        try
        {
            foreach (var other in Directory.EnumerateFiles(folder).Where(isOther))
            {
                File.Delete(other);
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Old manifests can't be deleted: {failure.Message}");
        }

        bool isOther(string path) =>
            Path.GetExtension(path) is ".manifestbf" or ".version" && !Path.GetFileNameWithoutExtension(path).EndsWith(origin, StringComparison.Ordinal);
    }

    /// <summary>0 if there is none.</summary>
    public int ReadVersion()
    {
        try
        {
            return File.Exists(versionFile) && int.TryParse(
                File.ReadAllText(versionFile), NumberStyles.Integer, CultureInfo.InvariantCulture, out var version) ? version : 0;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Exception(failure);
            return 0;
        }
    }

    /// <summary>Null if there is none that can be read.</summary>
    public AssetBundleManifest? Read()
    {
        try
        {
            return File.Exists(file) ? parse(File.ReadAllText(file)) : null;
        }
        catch (Exception failure)
        {
            Log.Warning($"Exception reading 'old manifest' from disk at {file}: {failure}");
            return null;
        }
    }

    /// <summary>Keeps another manifest. If that fails the next start downloads it again.</summary>
    public void Replace(string json)
    {
        try
        {
            // The version vouches for the manifest beside it, so there is none while that changes.
            File.Delete(versionFile);
            write(file, json);
            write(versionFile, info.Version.ToString(CultureInfo.InvariantCulture));
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The manifest can't be kept: {failure.Message}");
        }
    }

    private static AssetBundleManifest parse(string json)
    {
        if (!JSON.TryDeserialize(json, out AssetBundleManifest? manifest) || manifest is null)
        {
            throw new InvalidDataException("The manifest holds no JSON.");
        }

        ManifestCheck.Demand(manifest);
        return manifest;
    }

    private static void write(string path, string content)
    {
        AtomicFile.Write(path, stream => stream.Write(Encoding.UTF8.GetBytes(content)));
        OSUtils.SetNoBackupFlag(path);
    }
}
