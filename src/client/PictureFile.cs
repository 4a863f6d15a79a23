/*
 * Encodes what the display shows as a PNG and writes it to a path, replacing a file that is there.
 */
using SkiaSharp;

namespace vantrel.client;

internal static class PictureFile
{
    /// <summary>Saves what the game shows now.</summary>
    /// <exception cref="UsageException">Nothing can be written there.</exception>
    public static void Save(Engine game, string path)
    {
        using var picture = game.Display.TakePicture();
        using var data = picture.Encode(SKEncodedImageFormat.Png, quality: 100);

        try
        {
            // File.Create makes no folders. The full path is needed because a bare name like
            // "a.png" has no folder in it.
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            using var file = File.Create(path);
            data.SaveTo(file);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new UsageException($"No picture can be written to {path}: {failure.Message}");
        }
    }
}
