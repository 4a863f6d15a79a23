using vrk.engine.storage;

namespace vrk.core.application;

/// <summary>Removes all that the game has stored on this device, unless it runs: whoever plays would lose all that they do from then on.</summary>
public static class CleanupInstall
{
    /// <summary>Whether the game has been in a folder: whoever names another one by mistake keeps it.</summary>
    public static bool IsPossible(string data) => File.Exists(Path.Combine(data, Preferences.FileName));

    /// <summary>Whether a game is open with this folder. It has claims on its databases there.</summary>
    public static bool IsInUse(string data) => Directory.EnumerateFiles(data, "*.claim").Any(static claim =>
    {
        try
        {
            using var free = new FileStream(claim, FileMode.Open, FileAccess.Read, FileShare.None);
            return false;
        }
        catch (IOException failure)
        {
            return failure is not FileNotFoundException;
        }
    });

    /// <param name="data">The folder of the player's data.</param>
    /// <exception cref="InvalidOperationException">It is another one, or in use.</exception>
    public static void Run(string data)
    {
        if (!IsPossible(data))
        {
            throw new InvalidOperationException($"{data} is no folder of the game's.");
        }

        if (IsInUse(data))
        {
            throw new InvalidOperationException($"{data} is in use.");
        }

        Directory.Delete(data, recursive: true);

        // Other programs may keep their files beside it.
        if (Path.GetDirectoryName(Path.TrimEndingDirectorySeparator(data)) is { } above && !Directory.EnumerateFileSystemEntries(above).Any())
        {
            Directory.Delete(above);
        }
    }
}
