using System.Globalization;
using vantrel.data;
using vrk.core.account;
using vrk.engine.art;
using vrk.engine.drawing;

namespace vantrel.profile.colors;

/// <summary>Writes the player's level in a colour into the text on its object.</summary>
public sealed class ColorLevelText : Subscriber<ColorProgressChangeData>
{
    protected override void modelChanged() => this.GetComponentOrThrow<Text>().Value =
        Finder.FindOrThrow<ColorProgressionDataProvider>() is { Initialized: true } known
            ? known.GetAccountCurrentLevelData(Model!.Color).Level.ToString(CultureInfo.CurrentCulture)
            : "";
}

/// <summary>Shows what the next level of a colour brings: money as a coin, anything else by its picture. After the last one nothing is next.</summary>
public sealed class NextColorReward : VersionedSubscriber<ImageLookup>
{
    /// <summary>Has all that is said of the next level.</summary>
    [Authored]
    private SceneObject next = null!;

    /// <summary>Stands in its place where there is none.</summary>
    [Authored]
    private SceneObject end = null!;

    [Authored]
    private SceneObject coin = null!;

    [Authored]
    private Art picture = null!;

    protected override void dirtyUpdate()
    {
        var isNext = Data!.GetOne<ColorProgressChangeData>().NewLevel > 0;
        next.SetActive(isNext);
        end.SetActive(!isNext);
        var image = Model!.ImageName ?? "";
        coin.SetActive(image.Length == 0);
        picture.Object.SetActive(image.Length > 0);

        if (Enum.TryParse<ArtKind>(image.Split('/')[0], ignoreCase: true, out var kind))
        {
            (picture.Kind, picture.Of) = (kind, image);
        }
    }
}
