using System.Collections;
using vantrel.preferences;
using vantrel.tournaments;
using vrk.core.binding.instantiation;
using vrk.core.data;
using vrk.core.ids;
using vrk.engine.ui;

namespace vantrel.news.older;

/// <summary>Lays out the tiles of a message, each in its own place.</summary>
public sealed class MOTDTileInstantiator : Subscriber<MOTDTilesData>
{
    [Authored]
    private List<MOTDTilePrefab> tilePrefabs = [];

    [Authored]
    private List<MOTDTilePosition> tilePositions = [];

    [Authored]
    private MOTDSetSubpageData setSubpageData = null!;

    private readonly List<SceneObject> shownTiles = [];

    /// <summary>A tile was pressed. Its page has its data.</summary>
    [Authored("eventOnTileClick")]
    public SceneEvent EventOnTileClick { get; } = new();

    protected override void modelChanged()
    {
        if (tilePositions.Count == 0)
        {
            Log.Warning("MOTD tiles cannot be created because the position data is not setup!", this);
            return;
        }

        if (tilePrefabs.Count == 0)
        {
            Log.Warning("MOTD tiles cannot be created because the prefab data is not setup!", this);
            return;
        }

        clear();
        var shown = new HashSet<int>();

        foreach (var tile in Model!.Tiles)
        {
            if (tile.TryGetOne<IDComponent<TournamentID>>() is { ID: var id }
                && (!VantrelTournamentUtil.CanShowTournament(id) || VantrelTournamentTimeUtil.EntryHasClosed(id)))
            {
                continue;
            }

            shown.Add(tile.GetOne<MOTDTileHashData>().TileHash);
            show(tile);
        }

        forgetOthers(shown);
    }

    /// <summary>Another message takes the place of the last one, as on a new day.</summary>
    private void clear()
    {
        shownTiles.ForEach(static tile => tile.Destroy());
        shownTiles.Clear();
        tilePositions.ForEach(static place => place.Free());
    }

    /// <summary>What is no longer shown never comes back. The home screen and the prompt have news of their own, and keep each other's.</summary>
    private void forgetOthers(HashSet<int> shown)
    {
        if (!Finder.TryFind(out VtrCloudPrefsProvider? cloudPrefs) || !cloudPrefs.Initialized)
        {
            return;
        }

        if (Finder.TryFind(out MOTDDataProvider? news))
        {
            shown.UnionWith(hashesOf(news.MotdComposition));
            shown.UnionWith(hashesOf(news.LandingComposition));
        }

        foreach (var old in cloudPrefs.SeenMOTDTiles.Where(hash => !shown.Contains(hash)).ToArray())
        {
            cloudPrefs.SeenMOTDTiles.Remove(old);
        }

        IEnumerable<int> hashesOf(DataComposition? message) =>
            message?.TryGetOne<MOTDTilesData>() is { } other && other != Model
                ? other.Tiles.Select(static tile => tile.GetOne<MOTDTileHashData>().TileHash)
                : [];
    }

    private void show(DataComposition tile)
    {
        var data = tile.GetOne<MOTDTileData>();

        if (tilePrefabs.Find(each => each.Name == data.TileType) is not { } template)
        {
            Log.Warning($"Could not find matching tile prefab for type {data.TileType}, skipping.", this);
            return;
        }

        var place = tilePositions.Find(one => one.Position == data.TilePosition && one.IsFree(template.IsDoubleTile));

        if (place.Exists())
        {
            place.Use(template.IsDoubleTile);
            var instance = InstantiateUtil.Instantiate(template.Prefab, place.Area, zeroTransform: false);
            instance.Data = tile;
            shownTiles.Add(instance.Object);
            instance.Object.GetComponentInChildren<Button>()!.OnClick.AddListener(() => press(tile));
        }
    }

    private void press(DataComposition tile)
    {
        setSubpageData.SetSubpageData(tile);
        EventOnTileClick.Invoke();
    }

    /// <summary>The template of one size.</summary>
    public sealed class MOTDTilePrefab
    {
        [Authored]
        public string Name { get; private set; } = "";

        [Authored]
        public SubscriptionProvider Prefab { get; private set; } = null!;

        /// <summary>Whether it takes two places.</summary>
        [Authored]
        public bool IsDoubleTile { get; private set; }
    }
}

/// <summary>A place for a tile.</summary>
public sealed class MOTDTilePosition : Component
{
    [Authored]
    public int Position { get; private set; }

    /// <summary>What a large tile covers as well.</summary>
    [Authored]
    private MOTDTilePosition? doubleTilePosition;

    [Authored]
    private Transform rectTransform = null!;

    private bool beingUsed;

    public Transform Area => rectTransform;

    public bool IsFree(bool forDouble) => !beingUsed && !(forDouble && doubleTilePosition.Exists() && doubleTilePosition.beingUsed);

    public void Free() => beingUsed = false;

    public void Use(bool asDouble)
    {
        beingUsed = true;

        if (asDouble && doubleTilePosition.Exists())
        {
            doubleTilePosition.beingUsed = true;
        }
    }
}

/// <summary>Has a screen show such news as soon as they are known, and only while the newer ones are closed.</summary>
public sealed class InjectMOTDData : Component
{
    [Authored]
    private SubscriptionProvider subscriptionProvider = null!;

    [Authored]
    private MOTDDataProvider.MOTDTypes motdType;

    private MOTDDataProvider news = null!;
    private DataComposition? shown;
    private bool hasAsked;

    [Authored("onHasMOTDData")]
    public SceneEvent<bool> OnHasMOTDData { get; } = new();

    protected override void OnStarted() => Finder.FindOrThrow(out news);

    protected override void OnFrame()
    {
        if (QuilBytesProvider.IsOpen)
        {
            hasAsked = false;
            show(null);
        }
        else if (news.Initialized)
        {
            // Without tiles of its own the home screen shows those of the message.
            show(motdType == MOTDDataProvider.MOTDTypes.Landing && hasTiles(news.LandingComposition) ? news.LandingComposition : news.MotdComposition);
        }
        else if (QuilBytesProvider.IsClosed && !hasAsked)
        {
            // Nobody has yet if the newer ones were closed only after the player had signed in.
            hasAsked = true;
            news.Request();
        }
    }

    private static bool hasTiles(DataComposition? message) => message?.TryGetOne<MOTDTilesData>() is { Tiles.Count: > 0 };

    private void show(DataComposition? message)
    {
        if (message == shown)
        {
            return;
        }

        shown = message;

        if (message is not null)
        {
            subscriptionProvider.Data = message;
        }

        OnHasMOTDData.Invoke(hasTiles(message));
    }
}

/// <summary>Marks what the player hasn't seen.</summary>
public sealed class MOTDNewTileBehaviour : VersionedSubscriber<MOTDTileHashData>
{
    [Authored("isNewTile")]
    public SceneEvent<bool> IsNewTile { get; } = new();

    public void Event_MOTDTileSeen() => Model?.Seen = true;

    protected override void dirtyUpdate() => IsNewTile.Invoke(!Model!.Seen);
}
