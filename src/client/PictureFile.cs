using SkiaSharp;

namespace vantrel.client;

internal static class PictureFile
{
    /// <summary>Saves what the game shows now.</summary>
    public static void Save(Engine game, string path)
    {
        using var picture = game.Display.TakePicture();
        using var data = picture.Encode(SKEncodedImageFormat.Png, quality: 100);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        data.SaveTo(file);
    }
}
