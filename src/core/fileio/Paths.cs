using vrk.core.fileio;

namespace vrk.core.fileio;

/// <summary>Where the program keeps its own data.</summary>
public static class Paths
{
    public static string AppDataPath() => Engine.Current.Host.DataFolder;

    public static string AppDataPath(string fileName) => VRKFileIO.Path.Combine(AppDataPath(), fileName);
}
