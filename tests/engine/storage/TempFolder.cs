/*
 * Creates a uniquely named folder under the system's temporary directory, turns names into paths
 * inside it, and deletes it with its contents on disposal.
 */
namespace vrk.engine.tests.storage;

/// <summary>An empty folder for one test.</summary>
internal sealed class TempFolder : IDisposable
{
    private readonly string path = Directory.CreateTempSubdirectory("storage-").FullName;

    public string this[string name] => Path.Combine(path, name);

    /// <summary>
    /// Sorted, since the file system promises no order.
    /// </summary>
    public string[] Files => [.. Directory.EnumerateFiles(path).Select(file => Path.GetFileName(file)).Order()];

    public void Dispose() => Directory.Delete(path, recursive: true);
}
