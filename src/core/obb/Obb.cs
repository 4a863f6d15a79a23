using vrk.core.application;
using vrk.engine.content;
using vrk.engine.storage;

namespace vrk.core.obb;

/// <summary>
/// The expansion file: a bundle with a part of the program's content, too large to come with the program. It lies in a folder
/// that has no other purpose.
/// </summary>
public static class Obb
{
    private static readonly PerGame<Opened> opened = new(static () => new Opened());

    private static string folder => Path.Combine(VRKApplication.persistentDataPath, "obb");

    /// <summary>The folder, which is there from now on.</summary>
    public static string InitObbPath() => Directory.CreateDirectory(folder).FullName;

    /// <summary>Deletes the expansion files beside this one.</summary>
    public static void DeleteOldObb(string currentObb)
    {
        try
        {
            foreach (var other in Directory.EnumerateFiles(Path.GetDirectoryName(currentObb)!, "*.obb"))
            {
                if (Path.GetFileName(other) != Path.GetFileName(currentObb))
                {
                    File.Delete(other);
                }
            }
        }
        catch (DirectoryNotFoundException)
        {
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    public static void DeleteObbDir()
    {
        try
        {
            Directory.Delete(folder, recursive: true);
        }
        catch (DirectoryNotFoundException)
        {
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }

    /// <summary>The name of a version's file, here and on the host.</summary>
    internal static string FileNameOf(string clientVersion) =>
        $"main.{clientVersion[(clientVersion.LastIndexOf('.') + 1)..]}.{VRKApplication.identifier}.obb";

    /// <summary>Makes the file's content a part of the game's, until the game ends or is restarted.</summary>
    /// <returns>False if the file is damaged. It is deleted then, since its length alone would vouch for it at the next start.</returns>
    internal static bool TryOpen(string path)
    {
        try
        {
            opened.Value.Bundles.Add(AssetBundle.Open(path));
            return true;
        }
        catch (BundleException failure)
        {
            Log.Warning(failure.Message);
            File.Delete(path);
            return false;
        }
    }

    private sealed class Opened : IDisposable
    {
        public List<AssetBundle> Bundles { get; } = [];

        public void Dispose() => Bundles.ForEach(static bundle => bundle.Unload(unloadLoadedObjects: true));
    }
}
