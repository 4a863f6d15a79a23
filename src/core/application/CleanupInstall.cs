using vrk.engine.storage;

namespace vrk.core.application;

/// <summary>Removes all that the game has stored on this device. It must not run at that time.</summary>
public static class CleanupInstall
{
    /// <summary>Whether the game has been in a folder: whoever names another one by mistake keeps it.</summary>
    public static bool IsPossible(string data) => File.Exists(Path.Combine(data, Preferences.FileName));

    /// <param name="data">The folder of the player's data.</param>
    /// <exception cref="InvalidOperationException">It is another one.</exception>
    public static void Run(string data)
    {
        if (!IsPossible(data))
        {
            throw new InvalidOperationException($"{data} is no folder of the game's.");
        }

        Directory.Delete(data, recursive: true);

        // Other programs may keep their files beside it.
        if (Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(data)) is { } above && !Directory.EnumerateFileSystemEntries(above).Any())
        {
            Directory.Delete(above);
        }
    }
}
