/*
 * Turns the IDs that a tile's predicate names into data compositions, each marked with the tile,
 * its type and a hash of its own. QuilBytesProvider yields one for each store or event tile, then
 * reads PredicateDisplayData. Products are marked on the catalogue's own compositions, so running
 * this changes what other holders of that data see.
 */
using System.Collections;
using vantrel.news.tiles;
using vantrel.preferences;
using vantrel.store;
using vantrel.tournaments;
using vrk.core.archetypes;
using vrk.core.ids;

namespace vantrel.news;

/// <summary>Finds the products and tournaments that a piece of news is about.</summary>
public sealed class ProcessQuilBytePredicate(QuilByteTileBaseData tile, QuilByteTypeData type, QuilByteTilePredicate? predicate) : Command
{
    private readonly ProductProvider products = Finder.FindOrThrow<ProductProvider>();
    private readonly TournamentsV2Provider tournaments = TournamentsV2Provider.Find();
    private readonly SessionProvider session = SessionProvider.Find();
    private readonly VtrCloudPrefsProvider cloudPrefs = Finder.FindOrThrow<VtrCloudPrefsProvider>();

    /// <summary>
    /// Stays at zero and empty until execute has run to its end, so read it only after yielding the
    /// command.
    /// </summary>
    public QuilByteTilePredicateData PredicateDisplayData { get; private set; } = new(0, []);

    protected override IEnumerator execute()
    {
        while (!products.Initialized || !tournaments.Initialized || !session.Initialized)
        {
            yield return null;
        }

        // The Select calls are lazy: their lookups run only when the list below is built. A single
        // product or league without an ID falls through to (0, []).
        var (amount, found) = predicate switch
        {
            ProductsPredicate some => (some.DisplayAmount, some.ProductIDs.Select(id => find(id, some.RelatedIDs))),
            SingleProductPredicate { ProductID: { } id } one => (1, [find(id, one.RelatedIDs)]),
            LeagueEventPredicate { LeagueID: { } league } => (1, [find(league)]),
            OtherEventPredicate some => (some.DisplayAmount, some.TournamentIDs.Select(find)),
            _ => (0, []),
        };
        // Drops the nulls of unknown IDs but leaves the amount: three IDs with one unknown and a
        // DisplayAmount of 3 give 3 and two entries.
        PredicateDisplayData = new QuilByteTilePredicateData(amount, [.. found.OfType<DataComposition>()]);
    }

    private DataComposition? find(ArchetypeID id, Dictionary<ArchetypeID, List<ArchetypeID>> related)
    {
        if (!products.Lookup.TryGetValue(id, out var product))
        {
            Log.Error($"QuilByte tile has productID {id}, but client currently has no knowledge of a product with that ID, skipping.");
            return null;
        }

        var data = product.Composition!;
        var (hash, others) = (hashOf(id), new QuilByteTileRelatedProductData(related.GetValueOrDefault(id, [])));

        // The catalogue's own data, so that other screens can tell that it is in the news. It may still have the marks of former news.
        if (data.TryGetOne(out QuilByteTileBaseData? former))
        {
            // Finding the base data implies the other three marks, since they are added together
            // below; GetOne relies on that.
            former.TakeOver(tile);
            data.GetOne<QuilByteTypeData>().TakeOver(type);
            data.GetOne<QuilByteTileHashData>().TakeOver(hash);
            data.GetOne<QuilByteTileRelatedProductData>().TakeOver(others);
        }
        else
        {
            // Cloned because one tile and type serve several entries, and a later TakeOver would
            // otherwise change them all.
            data.Add(tile.Clone(), type.Clone(), hash, others);
        }

        return data;
    }

    private DataComposition? find(TournamentID id)
    {
        var data = TournamentCommands.CreateTournamentPreviewDataComposition(id);

        if (data is null)
        {
            Log.Error($"QuilByte tile has eventID {id}, but client currently has no knowledge of an event with that ID, skipping.");
        }

        data?.Add(tile.Clone(), type.Clone(), hashOf(id));
        return data;
    }

    private QuilByteTileHashData hashOf(object id) => new(NewsHash.OfEntry(tile.GetTileHash(), id), cloudPrefs);
}
