using vantrel.data;
using vrk.engine.drawing;

namespace vantrel.news.images;

/// <summary>Shows a picture of the news, wherever it comes from: painted, packed or downloaded.</summary>
public abstract class NewsImageRenderer : VersionedSubscriber<TextBundleImageData>
{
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

        if (art.Exists())
        {
            art.Of = isPainted ? shown.ImageToken : "";
            art.Enabled = isPainted;
        }

        var picture = isPainted ? null : await pictures.FindPacked(shown.ImageToken, spriteName, this);

        if (!isPainted && !picture.Exists())
        {
            picture = await pictures.FindDownloaded(shown);
        }

        // Another one may have come, or the screen has gone.
        if (image.Exists() && Model == shown && shown.Version == version)
        {
            image.Picture = picture;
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
