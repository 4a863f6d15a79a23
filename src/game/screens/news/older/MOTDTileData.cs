using System.Globalization;
using vantrel.data;
using vantrel.news.tiles;
using vantrel.preferences;

namespace vantrel.news.older;

/// <summary>Which piece of news it is, and where it stands.</summary>
/// <param name="tileType">Its size; empty for none.</param>
public sealed class MOTDTileData(string tileID, int tilePosition, string tileType) : DataComponent
{
    public string TileID => tileID;

    public int TilePosition => tilePosition;

    public string TileType => tileType;
}

/// <summary>All news of a message, in their order.</summary>
public sealed class MOTDTilesData(IReadOnlyList<DataComposition> tiles) : DataComponent
{
    public IReadOnlyList<DataComposition> Tiles => tiles;
}

/// <summary>The tournament that it is about.</summary>
public sealed class MOTDTileEventData(DataComposition data) : DataComponent
{
    public DataComposition Data => data;
}

/// <summary>The page of a piece of news.</summary>
public sealed class MOTDTileSubpageData(MOTDTileInfoV3 tile) : VersionedDataComponent
{
    private readonly string description = tile.SubpageDescription.Text;
    private readonly (string Token, string Text) image = (tile.SubpageBackground.Token, tile.SubpageBackground.Text);

    public string SubpageTemplate { get; } = tile.SubpageTemplate ?? "";

    /// <summary>A screen, with what to show there after a colon.</summary>
    public string SubpageLink { get; } = tile.SubpageScene ?? "";

    public LocalizableText UrlLink { get; } = tile.SubpageURL?.Text ?? new LocalizableText("");

    public LocalizableText SubpageTitle { get; } = tile.SubpageTitle.Text;

    public string SubpageProductID { get; } = LastWordOf(tile.SubpageProductID);

    /// <summary>Editors write the name before the identifier.</summary>
    public static string LastWordOf(string? words) => words?.Split(' ')[^1] ?? "";

    public DataComposition GetBasicSubpageData() =>
        new(new BasicName(SubpageTitle), new BasicDescription(description), new TextBundleImageData(image.Token, image.Text));
}

/// <summary>Whether the player has seen a piece of news, at home or in the message. In another language it is another one.</summary>
public sealed class MOTDTileHashData(MOTDTileInfoV3 tile, VtrCloudPrefsProvider? cloudPrefs) : VersionedDataComponent
{
    private bool isSeen;

    public override ulong Version => base.Version + Versions.Of(Seen);

    public int TileHash { get; } = unchecked(
        NewsHash.Of(tile.Title.Text)
        ^ (NewsHash.Of(tile.Footer.Text) << 1)
        ^ (NewsHash.Of(tile.SubpageTitle.Text) * 3)
        ^ (NewsHash.Of(tile.SubpageDescription.Text) * 5));

    public bool Seen
    {
        get => isSeen |= isStored;
        set
        {
            isSeen = value;

            if (value && cloudPrefs.Exists() && cloudPrefs.Initialized && !isStored)
            {
                cloudPrefs.SeenMOTDTiles.Add(TileHash);
            }
        }
    }

    private bool isStored => cloudPrefs.Exists() && cloudPrefs.Initialized && cloudPrefs.SeenMOTDTiles.Contains(TileHash);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{nameof(MOTDTileHashData)} - {TileHash}");
}
