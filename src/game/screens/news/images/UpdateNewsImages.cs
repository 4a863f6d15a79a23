using System.Collections;
using vantrel.content;
using vantrel.news.tiles;
using vrk.engine.drawing;

namespace vantrel.news.images;

/// <summary>Brings the pictures on this device in line with the present news: fetches what is missing, and deletes what nobody shows any more.</summary>
public sealed class UpdateNewsImages(NewsPictures pictures, IReadOnlyCollection<QuilByteImageData> images) : Command
{
    /// <summary>What a layout's part of a packed picture is called.</summary>
    public static string CropOf(string layout) =>
        layout is QuilByteTileBaseData.Horizontal or QuilByteTileBaseData.Vertical or QuilByteTileBaseData.Rectangle ? $"Tile_{layout}" : "Default";

    protected override IEnumerator execute()
    {
        var kept = pictures.Kept;
        var (used, missing) = (new List<string>(), new HashSet<string>());

        foreach (var (type, image) in images)
        {
            // What the game can paint needs no file either.
            if (Art.Knows(image.ImageToken))
            {
                continue;
            }

            var packed = pictures.FindPacked(image.ImageToken, CropOf(type), this);
            yield return packed;

            if (packed.FinishedResult().Exists() || DownloadTextBundleImages.FileNameOf(image.ImageLocalizedText) is not { } name)
            {
                continue;
            }

            if (!used.Contains(name))
            {
                used.Add(name);
            }

            if (!kept.Contains(name) || !File.Exists(DownloadTextBundleImages.PathOf(pictures.Folder, name)))
            {
                missing.Add(image.ImageLocalizedText);
            }
        }

        foreach (var name in kept.Except(used))
        {
            pictures.Delete(name);
        }

        pictures.Kept = [.. used];
        yield return new DownloadTextBundleImages(missing, pictures.Folder);
    }
}
