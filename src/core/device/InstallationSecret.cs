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

    /// <summary>Makes the text when it is first needed. One that cannot be kept lasts until the program ends.</summary>
    /// <param name="name">Each has a text of its own, so that who gets to know one knows no other.</param>
    public static string Read(string name = "secret")
    {
        var path = Path.Combine(Engine.Current.Host.DataFolder, $"{name}.txt");

        try
        {
            return find(path) ?? make(path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Error($"What is encrypted now cannot be read later. {failure.Message}");
            return RandomNumberGenerator.GetHexString(bytes * 2);
        }
    }

    private static string? find(string path) => File.Exists(path) && File.ReadAllText(path) is { Length: bytes * 2 } known ? known : null;

    private static string make(string path)
    {
        var made = RandomNumberGenerator.GetHexString(bytes * 2);

        if (File.Exists(path) && find(path) is null)
        {
            Log.Error($"\"{path}\" is damaged and is put aside as \".broken\".");
            File.Move(path, path + ".broken", overwrite: true);
        }

        try
        {
            AtomicFile.Write(path, stream => stream.Write(Encoding.ASCII.GetBytes(made)), secret: true, overwrite: false);
            return made;
        }
        catch (IOException) when (find(path) is not null)
        {
            // Another game began at the same time, and both have the same player.
            return find(path)!;
        }
    }
}
