namespace vrk.testing;

/// <summary>A folder that is there as long as the test program runs, for what is made once and serves many tests.</summary>
public static class CommonFolder
{
    private static readonly Lazy<string> all = new(make);

    /// <summary>The part of it with that name.</summary>
    public static string For(string name) => Directory.CreateDirectory(Path.Combine(all.Value, name)).FullName;

    private static string make()
    {
        var folder = Directory.CreateTempSubdirectory("common-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Directory.Delete(folder, recursive: true);
        return folder;
    }
}
