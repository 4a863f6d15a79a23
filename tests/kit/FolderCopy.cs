namespace vrk.testing;

public static class FolderCopy
{
    /// <summary>Copies all files of a folder, with those below it, into another one.</summary>
    /// <param name="named">Only those, such as "*.txt".</param>
    public static void Make(string from, string to, string named = "*")
    {
        foreach (var file in Directory.EnumerateFiles(from, named, SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
