namespace vrk.core.bundles.cache;

/// <summary>Splits lists into chunks, and joins the names of folders and assets.</summary>
public static class Utils
{
    /// <summary>Parts of a list in its order, all but the last one of the same length.</summary>
    public static List<List<T>> ChunkBy<T>(IEnumerable<T> source, int chunkSize) =>
        [.. source.Chunk(chunkSize).Select(static chunk => chunk.ToList())];

    /// <summary>Joins the names of a folder and of an asset in it.</summary>
    public static string Combine(string path1, string path2) =>
        path1.EndsWith('/') ? path1.Replace('\\', '/') + path2 : $"{path1}/{path2}";
}
