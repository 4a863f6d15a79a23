/*
 * Builds one data object for each tile that is both active and to be displayed, in ascending order
 * of place, and collects them in TileData. Product tiles gain the data of their product and event
 * tiles that of their tournament. Event tiles can make the command wait over several frames, so
 * TileData is complete only once the command has finished.
 */
using System.Collections;
using vantrel.campaigns;
using vantrel.data;
using vantrel.preferences;
using vantrel.store;
using vantrel.tournaments;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.news.older;

/// <summary>Turns the tiles of a message into data, in the order of their places.</summary>
/// <param name="layout">How many there are in each direction, or a size for each place.</param>
public sealed class SetMOTDTileData(Dictionary<int, MOTDTileInfoV3> tiles, string? layout) : Command
{
    public const string Small = "4x3";
    public const string Large = "4x6";

    /// <summary>
    /// A layout such as "1x2" does not parse as a dictionary, so this stays null and sizeAt goes by
    /// the grid patterns instead.
    /// </summary>
    private readonly Dictionary<int, string>? sizes = JSON.TryDeserialize(layout ?? "", out Dictionary<int, string>? read) ? read : null;

    public List<DataComposition> TileData { get; } = [];

    protected override IEnumerator execute()
    {
        var cloudPrefs = Finder.FindOrThrow<VtrCloudPrefsProvider>();

        foreach (var (position, tile) in tiles.OrderBy(static each => each.Key))
        {
            // The pattern also fails for a null tile, so an empty entry is skipped like an
            // inactive one.
            if (tile is not { Active: true, Display: true })
            {
                continue;
            }

            var page = new MOTDTileSubpageData(tile);
            var data = new DataComposition(
                new BasicName(tile.Title.Text),
                new BasicDescription(tile.Footer.Text),
                new TextBundleImageData(tile.Background.Token, tile.Background.Text),
                new MOTDTileData(tile.Title.Find(TextLocalization.Locale.en_US) ?? tile.Title.Token, position, sizeAt(position)),
                page,
                new MOTDTileHashData(tile, cloudPrefs));

            if (page.UrlLink.DisplayText.Length > 0)
            {
                data.Add(new UrlData(page.UrlLink.DisplayText));
            }

            if (tile.SubpageTemplate == "product-highlight")
            {
                addProduct(data, page.SubpageProductID);
            }
            else if (tile.SubpageTemplate == "event")
            {
                // Building the preview has to wait until both providers are initialized; they are
                // looked up again in each frame.
                while (!TournamentsV2Provider.Find().Initialized || !SessionProvider.Find().Initialized)
                {
                    yield return null;
                }

                // An event tile without a valid tournament is left out altogether, while a product
                // tile whose product is not found stays, only without product data.
                if (!tryAddEvent(data, MOTDTileSubpageData.LastWordOf(tile.SubpageEventID)))
                {
                    continue;
                }
            }

            TileData.Add(data);
        }
    }

    private static void addProduct(DataComposition data, string id)
    {
        if (!Guid.TryParse(id, out var known))
        {
            return;
        }

        var archetype = new ArchetypeID(known);
        // The store's products come first; the archetype's own composition serves only for a
        // product that the store does not list.
        var product = Finder.FindOrThrow<ProductProvider>().Lookup.GetValueOrDefault(archetype)
            ?? (Archetypes.Find().TryGetArchetype(archetype, out var found) ? found.Composition!.TryGetOne<ProductData>() : null);

        if (product is not null)
        {
            data.Add(product.Clone(), product.GetOne<ArchetypeComponent>().Clone());
        }
    }

    /// <returns>Whether there is such a tournament to show.</returns>
    private static bool tryAddEvent(DataComposition data, string id)
    {
        if (!Guid.TryParse(id, out var known) || TournamentCommands.CreateTournamentPreviewDataComposition(new TournamentID(known)) is not { } preview)
        {
            return false;
        }

        data.Add(new MOTDTileEventData(preview));

        // The tile already has a name and a description from its title and footer, so those of the
        // tournament are not added.
        foreach (var component in preview)
        {
            if (component is not (BasicName or BasicDescription))
            {
                data.Add(component.Clone());
            }
        }

        return true;
    }

    /// <summary>
    /// The arm for large tiles must come first, since the next one matches the same layouts at any
    /// place. In "1x2", place 0 is large and place 1 small; in "2x1", place 2 is large and the
    /// others small. With sizes by place, a place that is not listed gets no size.
    /// </summary>
    private string sizeAt(int position) => sizes is not null
        ? sizes.GetValueOrDefault(position) switch { "small" => Small, "large" => Large, _ => "" }
        : (layout, position) switch
        {
            ("1x1", _) or ("1x2", 0) or ("2x1", 2) => Large,
            ("1x2" or "2x1" or "2x2", _) => Small,
            _ => "",
        };
}
