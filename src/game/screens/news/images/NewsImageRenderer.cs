using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.news.images;

/// <summary>Shows a picture of the news, wherever it comes from: painted, packed or downloaded.</summary>
public abstract class NewsImageRenderer : VersionedSubscriber<TextBundleImageData>
{
    /// <summary>Painted where a picture can't be had, as while its host is away.</summary>
    private const string substitute = "place/time/city";

    [Authored]
    private Image image = null!;

    /// <summary>For pictures that the game paints.</summary>
    [Authored]
    private Art? art;

    [Authored]
    private string spriteName = "Default";

    protected abstract NewsPictures pictures { get; }

    protected override void dirtyUpdate() => _ = show(Model!, Model!.Version);

    private async Task show(TextBundleImageData shown, ulong version)
    {
        var isPainted = art.Exists() && Art.Knows(shown.ImageToken);
        paint(isPainted ? shown.ImageToken : "");
        var picture = isPainted ? null : await pictures.FindPacked(shown.ImageToken, spriteName, this);

        if (!isPainted && !picture.Exists())
        {
            picture = await pictures.FindDownloaded(shown);
        }

        // Another one may have come, or the screen has gone.
        if (image.Exists() && Model == shown && shown.Version == version)
        {
            image.Picture = picture;

            if (!isPainted && !picture.Exists())
            {
                paint(substitute);
            }
        }
    }

    private void paint(string name)
    {
        if (art.Exists())
        {
            art.Of = name;
            art.Enabled = name.Length > 0;
        }
    }
}

/// <inheritdoc/>
public sealed class QuilByteImageRenderer : NewsImageRenderer
{
    protected override NewsPictures pictures => NewsPictures.QuilBytes;
}

/// <inheritdoc/>
public sealed class MOTDImageRenderer : NewsImageRenderer
{
    protected override NewsPictures pictures => NewsPictures.Older;
}
