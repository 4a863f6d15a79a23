using System.Globalization;
using vantrel.data;
using vantrel.preferences;
using vrk.core.archetypes;

namespace vantrel.news.tiles;

/// <summary>
/// Marks what a piece of news is about. Products keep their marks from one feed to the next, since nothing ever leaves a data object: then
/// the marks take over what is new.
/// </summary>
public sealed class QuilByteTileBaseData(string id, string internalName, string layout, int priority) : DataComponent
{
    public const string Horizontal = "Horizontal";
    public const string Vertical = "Vertical";
    public const string Rectangle = "Rectangle";

    public string ID { get; private set; } = id;

    public string InternalName { get; private set; } = internalName;

    public string Layout { get; set; } = layout;

    public int Priority { get; private set; } = priority;

    /// <summary>The same in every session, and on every device.</summary>
    public int GetTileHash() => NewsHash.Of(ID) ^ (NewsHash.Of(InternalName) << 1);

    public void TakeOver(QuilByteTileBaseData other) => (ID, InternalName, Layout, Priority) = (other.ID, other.InternalName, other.Layout, other.Priority);
}

/// <summary>What kind of news it is.</summary>
public sealed class QuilByteTypeData(string type) : DataComponent
{
    public const string Alert = "Alert";
    public const string Store = "Store";
    public const string Event = "Event";
    public const string News = "News";

    public string QuilByteType { get; private set; } = type;

    public void TakeOver(QuilByteTypeData other) => QuilByteType = other.QuilByteType;
}

/// <summary>Whether the player has seen it. All copies know when they have, and so does the same piece in newer news.</summary>
public sealed class QuilByteTileHashData(int tileHash, VtrCloudPrefsProvider? cloudPrefs) : VersionedDataComponent
{
    private VersionedValue<bool> seen = new();

    public int TileHash { get; private set; } = tileHash;

    public override ulong Version => base.Version + seen.Version + Versions.Of(Seen);

    public bool Seen
    {
        get => seen.Value || isStored;
        set
        {
            seen.Value = value;

            if (value && cloudPrefs.Exists() && cloudPrefs.Initialized && !isStored)
            {
                cloudPrefs.SeenQuilByteTiles.Add(TileHash);
            }
        }
    }

    private bool isStored => cloudPrefs.Exists() && cloudPrefs.Initialized && cloudPrefs.SeenQuilByteTiles.Contains(TileHash);

    public void TakeOver(QuilByteTileHashData other)
    {
        if (TileHash != other.TileHash)
        {
            (TileHash, seen) = (other.TileHash, other.seen);
            markDirty();
        }
    }

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{nameof(QuilByteTileHashData)} - {TileHash}");
}

/// <summary>Until when it is news. The server takes it away then.</summary>
public sealed class QuilByteTileTimeData(ZarnTime endTime) : DataComponent
{
    public ZarnTime EndTime => endTime;
}

/// <summary>The products or tournaments that it is about, as far as this client knows them.</summary>
/// <param name="displayAmount">How many of them are shown at once.</param>
public sealed class QuilByteTilePredicateData(int displayAmount, IReadOnlyList<DataComposition> tileCompositions) : DataComponent
{
    public int DisplayAmount => displayAmount;

    public IReadOnlyList<DataComposition> TileCompositions => tileCompositions;
}

/// <summary>Other products that count as the same offer.</summary>
public sealed class QuilByteTileRelatedProductData(IEnumerable<ArchetypeID> relatedIDs) : DataComponent
{
    public IReadOnlySet<ArchetypeID> RelatedIDs { get; private set; } = relatedIDs.ToHashSet();

    public void TakeOver(QuilByteTileRelatedProductData other) => RelatedIDs = other.RelatedIDs;
}

/// <summary>A picture for one layout.</summary>
public readonly record struct QuilByteImageData(string ImageType, TextBundleImageData ImageData)
{
    /// <summary>That of the page.</summary>
    public const string Subpage = "Subpage";

    public bool Equals(QuilByteImageData other) => (ImageType, ImageData.ImageToken, ImageData.ImageLocalizedText)
        == (other.ImageType, other.ImageData.ImageToken, other.ImageData.ImageLocalizedText);

    public override int GetHashCode() => HashCode.Combine(ImageType, ImageData.ImageToken, ImageData.ImageLocalizedText);
}

public sealed class QuilByteMultiImageData(IEnumerable<QuilByteImageData> images) : DataComponent
{
    public IReadOnlySet<QuilByteImageData> ImageLookup { get; } = images.ToHashSet();

    public TextBundleImageData? For(string layout) => ImageLookup.FirstOrDefault(image => image.ImageType == layout).ImageData;
}

/// <summary>The page on which there is more to read.</summary>
public sealed class QuilByteTileNewsSubpageData(QuilByteNewsTile tile) : DataComponent
{
    public string URLButtonLink { get; } = tile.URLButtonLink ?? "";

    public string SceneLink { get; } = tile.SceneLink ?? "";

    public LocalizableText Title { get; } = tile.SubPageTitle.Text;

    public LocalizableText Description { get; } = tile.SubPageDescription.Text;

    public string ImageToken { get; } = tile.SubPageImage.Token;

    public string ImageText { get; } = tile.SubPageImage.Text.DisplayText;

    /// <param name="analytics">Reports what is pressed there as a press on the tile.</param>
    public DataComposition GetTileSubpageData(views.SendQuilByteTileAnalytics? analytics) => new(
        new BasicName(Title),
        new BasicDescription(Description),
        new TextBundleImageData(ImageToken, ImageText),
        new UrlData(URLButtonLink),
        new SceneLinkData(SceneLink),
        new QuilByteAnalyticsSenderData(analytics));
}

public sealed class SceneLinkData(string sceneLink) : DataComponent
{
    public string SceneLink => sceneLink;
}

public sealed class QuilByteAnalyticsSenderData(views.SendQuilByteTileAnalytics? sender) : DataComponent
{
    public views.SendQuilByteTileAnalytics? Sender => sender;
}
