using System.Collections;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.news.images;
using vantrel.news.tiles;
using vantrel.preferences;
using vantrel.quests;
using vantrel.store;
using vantrel.store.purchases.messages;
using vantrel.tournaments;
using vantrel.tournaments.messages;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.serverData;
using vrk.core.switchboard;

namespace vantrel.news;

/// <summary>Has the news: what the home screen shows of them, and what the player hasn't seen yet.</summary>
[LoadedAtSignIn(IsAside = true)]
public sealed class QuilBytesProvider : Component, IAsyncData, IVersionedModel
{
    private const string feature = "quilbytefeature";
    private const string large = "large";
    private const int fewestPrompted = 2;
    private const int mostPrompted = 3;

    private SessionProvider session = null!;
    private VtrCloudPrefsProvider cloudPrefs = null!;
    private StepTask? processing;
    private IReadOnlyList<DataComposition> told = [];

    /// <summary>Whether the news are shown at all. Otherwise the older ones are.</summary>
    public static bool IsOpen => Finder.TryFind(out FeatureSwitchboard? features) && features.GetStatus(feature);

    /// <summary>Whether the server says that the older ones are shown. While nobody is signed in, it says neither.</summary>
    public static bool IsClosed => Finder.TryFind(out FeatureSwitchboard? features) && features.Initialized && !features.GetStatus(feature);

    /// <summary>Whether the server has told the news, and their pictures are there.</summary>
    public bool Initialized { get; private set; }

    /// <summary>Rises once there are others.</summary>
    public ulong Version { get; private set; }

    /// <summary>What the home screen shows, in its order. Nothing once the server has closed them.</summary>
    public IReadOnlyList<DataComposition> QuilBytesData => IsOpen ? told : [];

    /// <summary>What the player is told after signing in: up to three that they haven't seen.</summary>
    public VersionedList<DataComposition> QuilBytesPromptData { get; } = [];

    /// <summary>Whether the first of these is something that everybody has to hear.</summary>
    public bool HaveUnseenAlert { get; private set; }

    public bool HasValidPromptData => QuilBytesPromptData.Count is >= fewestPrompted and <= mostPrompted;

    public void Request()
    {
        if (!IsOpen)
        {
            Initialized = true;
            Version++;
            return;
        }

        Initialized = false;
        session.Write(new GetQuilBytes());
    }

    /// <summary>Whether the store's news are about this product.</summary>
    public bool ProductExistsInData(ArchetypeID product) => entriesOf(QuilByteTypeData.Store).Any(entry =>
        entry.TryGetOne<ProductData>()?.ArchetypeID == product || entry.TryGetOne<QuilByteTileRelatedProductData>()?.RelatedIDs.Contains(product) == true);

    protected override void OnStarted()
    {
        Finder.FindOrThrow(out session);
        Finder.FindOrThrow(out cloudPrefs);
        session.AddListener<QuilBytesFound>(receive);
        session.AddListener<SessionProvider.Disconnected>(forget);
        session.AddListener<NewDay>(Request);
        session.AddListener<AnswersOutdated>(Request);
        session.AddListener<ProductsOpened>(askAfterPurchase);
        session.AddListener<ProductsPurchased>(askAfterPurchase);
        session.AddListener<TournamentV2Joined>(askAfterEntry);
    }

    /// <summary>Tournaments wait until the player has found their place in one of the ladders, unless the server says otherwise.</summary>
    private static bool mayShowEvents()
    {
        var locked = AccountProvider.Find().Account.GetAttribute(VantrelAttributes.GameModeLocked).Value;
        var isLocked = locked is not null && locked.TryGetValue("Event", out var says) ? says : VantrelTournamentUtil.MatchesUntilOpen > 0;
        return !isLocked && TournamentsV2Provider.Find().FeatureEnabled;
    }

    private IEnumerable<DataComposition> entriesOf(string type) => QuilBytesData
        .Where(tile => tile.TryGetOne<QuilByteTypeData>()?.QuilByteType == type)
        .SelectMany(static tile => tile.TryGetOne<QuilByteTilePredicateData>()?.TileCompositions ?? []);

    private void askAfterPurchase(ProductsOpened message) => askIfAbout(message.Products);

    private void askAfterPurchase(ProductsPurchased message) => askIfAbout(message.itemsPurchased);

    /// <summary>What the player has bought is no news any more.</summary>
    private void askIfAbout(IEnumerable<Item> bought)
    {
        if (bought.Any(item => item.ArchetypeID is { } product && ProductExistsInData(product)))
        {
            Request();
        }
    }

    private void askAfterEntry(TournamentV2Joined message)
    {
        if (entriesOf(QuilByteTypeData.Event).Any(entry => entry.TryGetOne<IDComponent<TournamentID>>()?.ID == message.TournamentID))
        {
            Request();
        }
    }

    private void receive(QuilBytesFound found)
    {
        // Whatever was told before is out of date.
        processing?.Stop();
        processing = StartTask(process(found));
    }

    private void forget()
    {
        processing?.Stop();
        (Initialized, told, HaveUnseenAlert) = (false, [], false);
        QuilBytesPromptData.Clear();
    }

    private IEnumerator process(QuilBytesFound found)
    {
        while (!cloudPrefs.Initialized)
        {
            yield return null;
        }

        var shown = new List<DataComposition>();
        (told, HaveUnseenAlert) = (shown, false);
        QuilBytesPromptData.Clear();

        // One without a name couldn't be told from others, and one of a kind that is newer than this client has nothing to show.
        var tiles = found.Tiles.Where(static tile => tile is { TileID: not null, Properties: { InternalName: not null, TileType: not null } }).ToArray();
        addAlert(tiles);
        var events = mayShowEvents();

        foreach (var tile in tiles)
        {
            var marks = baseOf(tile);
            var data = new DataComposition(marks);

            switch (tile.Properties!.TileType)
            {
                case QuilByteStoreTile store:
                    yield return fill(data, marks, new QuilByteTypeData(QuilByteTypeData.Store), new QuilByteTileTimeData(store.TimeToLive), store.Predicate);
                    break;
                case QuilByteEventTile about when events:
                    yield return fill(data, marks, new QuilByteTypeData(QuilByteTypeData.Event), time: null, about.Predicate);
                    break;
                case QuilByteNewsTile news:
                    fill(data, marks, news);
                    break;
                default:
                    continue;
            }

            shown.Add(data);
        }

        arrangePrompt();
        yield return new UpdateNewsImages(NewsPictures.QuilBytes, [.. shown.SelectMany(imagesOf)]);
        Initialized = true;
        Version++;
    }

    private static QuilByteTileBaseData baseOf(QuilByteTile tile) => new(
        tile.TileID!, tile.Properties!.InternalName!, tile.Properties.Layout == large ? QuilByteTileBaseData.Rectangle : QuilByteTileBaseData.Horizontal,
        tile.Properties.Priority);

    private static IEnumerable<QuilByteImageData> imagesOf(DataComposition tile)
    {
        IEnumerable<QuilByteImageData> images = tile.TryGetOne<QuilByteMultiImageData>()?.ImageLookup ?? Enumerable.Empty<QuilByteImageData>();
        return tile.TryGetOne(out QuilByteTileNewsSubpageData? page)
            ? images.Append(new QuilByteImageData(QuilByteImageData.Subpage, new TextBundleImageData(page.ImageToken, page.ImageText)))
            : images;
    }

    /// <summary>One at a time: the next comes once the player has seen this one.</summary>
    private void addAlert(IEnumerable<QuilByteTile> tiles)
    {
        foreach (var tile in tiles)
        {
            if (tile.Properties!.TileType is QuilByteAlertTile { PrefabName: var name } && baseOf(tile) is var marks
                && new QuilByteTileHashData(marks.GetTileHash(), cloudPrefs) is { Seen: false } hash)
            {
                QuilBytesPromptData.Add(new DataComposition(
                    marks, new QuilByteTypeData(QuilByteTypeData.Alert), new BasicName(L.LT($"quilbytes.{name}.alert.tile.header")), new BasicDescription(name),
                    new BasicImage(name), hash));
                HaveUnseenAlert = true;
                return;
            }
        }
    }

    private IEnumerator fill(
        DataComposition data, QuilByteTileBaseData marks, QuilByteTypeData type, QuilByteTileTimeData? time, QuilByteTilePredicate? predicate)
    {
        var finding = new ProcessQuilBytePredicate(marks, type, predicate);
        yield return finding;
        data.Add(type);

        if (time is not null)
        {
            data.Add(time);
        }

        data.Add(finding.PredicateDisplayData);

        foreach (var entry in finding.PredicateDisplayData.TileCompositions)
        {
            offerToPrompt(entry);
        }
    }

    private void fill(DataComposition data, QuilByteTileBaseData marks, QuilByteNewsTile news)
    {
        var images = new QuilByteMultiImageData(
        [
            new(QuilByteTileBaseData.Vertical, imageOf(news.MainImageVertical)),
            new(QuilByteTileBaseData.Horizontal, imageOf(news.MainImageHorizontal)),
            new(QuilByteTileBaseData.Rectangle, imageOf(news.MainImageRectangle)),
        ]);
        var own = images.For(marks.Layout)!;
        data.Add(
            new QuilByteTypeData(QuilByteTypeData.News),
            new QuilByteTileTimeData(news.EndTime),
            new QuilByteTileHashData(marks.GetTileHash(), cloudPrefs),
            new BasicName(news.MainTitle.Text),
            images,
            new TextBundleImageData(own.ImageToken, own.ImageLocalizedText),
            new QuilByteTileNewsSubpageData(news));
        offerToPrompt(data);

        static TextBundleImageData imageOf(prompts.messages.TextBundle bundle) => new(bundle.Token, bundle.Text);
    }

    private void offerToPrompt(DataComposition entry)
    {
        if (QuilBytesPromptData.Count < mostPrompted && entry.TryGetOne<QuilByteTileHashData>() is { Seen: false })
        {
            QuilBytesPromptData.Add(entry.Clone());
        }
    }

    /// <summary>Of three the first is tall and the others lie beside it; two are both tall.</summary>
    private void arrangePrompt()
    {
        for (var i = 0; i < QuilBytesPromptData.Count; i++)
        {
            var entry = QuilBytesPromptData[i];
            var layout = QuilBytesPromptData.Count == mostPrompted && i > 0 ? QuilByteTileBaseData.Rectangle : QuilByteTileBaseData.Vertical;
            entry.GetOne<QuilByteTileBaseData>().Layout = layout;

            if (entry.TryGetOne<QuilByteMultiImageData>()?.For(layout) is { } fitting && entry.TryGetOne(out TextBundleImageData? image))
            {
                (image.ImageToken, image.ImageLocalizedText) = (fitting.ImageToken, fitting.ImageLocalizedText);
            }
        }
    }
}
