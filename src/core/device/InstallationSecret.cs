using System.Security.Cryptography;
using System.Text;
using vrk.engine.storage;

namespace vrk.core.device;

/// <summary>
/// A random text that only this installation of the game has, for encrypting what is kept on the device. It lies in a file of
/// its own that only the player's user can read, so a copy of the preferences alone gives nothing away.
/// </summary>
public static class InstallationSecret
{
    private const int bytes = 32;

    private static readonly TimeSpan longestWait = TimeSpan.FromSeconds(5);

    /// <summary>Makes the text when it is first needed. One that cannot be kept lasts until the program ends.</summary>
    public static string Read() => read("secret", hasCopy: false);

    /// <summary>
    /// The text that proves the guest who plays here, so that who gets to know the other one doesn't know it. Nothing else leads to their
    /// cards: a second copy of it is kept.
    /// </summary>
    public static string ReadForGuest() => read("guest", hasCopy: true);

    private static string read(string name, bool hasCopy)
    {
        var path = Path.Combine(Engine.Current.Host.DataFolder, $"{name}.txt");

        try
        {
            var known = find(path) ?? make(path);

            if (hasCopy)
            {
                keepCopy(path, known);
            }

            return known;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"What is encrypted now cannot be read later. {failure.Message}");
            return RandomNumberGenerator.GetHexString(bytes * 2);
        }
    }

    private static string copyOf(string path) => path + ".copy";

    private static string? find(string path) =>
        File.Exists(path) && File.ReadAllText(path) is { Length: bytes * 2 } known && known.All(char.IsAsciiHexDigit) ? known : null;

    private static string make(string path)
    {
        // Another game may begin at the same time, and both have the same player.
        using var turn = takeTurn(path + ".claim");

        if (find(path) is { } known)
        {
            return known;
        }

        var copy = find(copyOf(path));

        if (File.Exists(path))
        {
            Log.Error($"\"{path}\" is damaged and is put aside as \".broken\". " + (copy is null ? "A new one takes its place." : "Its copy is used."));
            File.Move(path, path + ".broken", overwrite: true);
        }

        var made = copy ?? RandomNumberGenerator.GetHexString(bytes * 2);
        write(path, made);
        return made;
    }

    private static void keepCopy(string path, string known)
    {
        try
        {
            if (find(copyOf(path)) != known)
            {
                write(copyOf(path), known);
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no second copy of \"{path}\". {failure.Message}");
        }
    }

    private static void write(string path, string text) => AtomicFile.Write(path, stream => stream.Write(Encoding.ASCII.GetBytes(text)), secret: true);

    /// <summary>Waits for other games, which are quick.</summary>
    private static FileStream takeTurn(string path)
    {
        var turn = null as FileStream;
        var isTaken = SpinWait.SpinUntil(
            () =>
            {
                try
                {
                    turn = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
                }
                catch (IOException) when (File.Exists(path))
                {
                }

                return turn is not null;
            },
            longestWait);
        return isTaken ? turn! : throw new IOException($"\"{path}\" stays in use.");
    }
}
