using System.Collections;
using vantrel.campaigns;
using vantrel.data;
using vantrel.news.images;
using vantrel.news.tiles;
using vantrel.preferences;
using vantrel.startup;
using vantrel.store;
using vrk.core.account;
using vrk.core.application;
using vrk.core.ids;
using vrk.core.networking;
using vrk.core.serverData;

namespace vantrel.news.older;

/// <summary>Has the news in their older form. They are asked for only when somebody needs them.</summary>
public sealed class MOTDDataProvider : Component, IAsyncData
{
    private const string fromGameServer = "requestMOTDFromMessageFeature";
    private const int patience = 30_000;

    private SessionProvider session = null!;
    private StepTask? requesting;

    public enum MOTDTypes
    {
        /// <summary>Shown after signing in.</summary>
        Standard = 0,

        /// <summary>The same, while the servers are being mended.</summary>
        Maintenance = 1,

        /// <summary>Shown on the home screen.</summary>
        Landing = 2,
    }

    public bool Initialized { get; private set; }

    /// <summary>That of the last standard message.</summary>
    public MessageOfTheDayID? MessageOfTheDayID { get; private set; }

    /// <summary>Null if there is nothing to tell.</summary>
    public DataComposition? MotdComposition { get; private set; }

    /// <inheritdoc cref="MotdComposition"/>
    public DataComposition? LandingComposition { get; private set; }

    public void Request() => Request(new HashSet<MOTDTypes> { MOTDTypes.Standard, MOTDTypes.Landing });

    public void Request(IReadOnlySet<MOTDTypes> types)
    {
        // Only the newest one counts: another would call itself ready with what this one has emptied.
        requesting?.Stop();
        Initialized = false;
        requesting = StartTask(request(types));
    }

    public void Reset()
    {
        requesting?.Stop();
        (Initialized, MotdComposition, LandingComposition) = (false, null, null);
    }

    protected override void OnStarted()
    {
        Finder.FindOrThrow(out session);
        session.AddListener<SessionProvider.Disconnected>(Reset);
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<SessionProvider.Disconnected>(Reset);
        }
    }

    private static string pathOf(MOTDTypes type)
    {
        switch (type)
        {
            case MOTDTypes.Maintenance:
                return "/maintenance/v1";
            case MOTDTypes.Landing:
                return "/additional-tiles/v1";
            case MOTDTypes.Standard:
                return "/motd/v1";
            default:
                Log.Warning($"Unhandled MOTD type {type}; defaulting to standard.");
                return "/motd/v1";
        }
    }

    private static IEnumerable<TextBundleImageData> imagesOf(DataComposition? message)
    {
        if (message?.TryGetOne(out MOTDTilesData? tiles) != true)
        {
            return [];
        }

        var ofTiles = tiles!.Tiles.SelectMany(static tile => (DataComposition[])[tile, tile.GetOne<MOTDTileSubpageData>().GetBasicSubpageData()])
            .Select(static shown => shown.GetOne<TextBundleImageData>());
        return message.TryGetOne(out TextBundleImageData? own) ? ofTiles.Prepend(own) : ofTiles;
    }

    private IEnumerator request(IReadOnlySet<MOTDTypes> types)
    {
        var asksGameServer = Finder.FindOrThrow<ClientConfigProvider>().GetClientConfigFeatureStatus(fromGameServer) && !types.Contains(MOTDTypes.Maintenance);

        foreach (var type in types)
        {
            if (asksGameServer)
            {
                var account = AccountProvider.Find() is { Initialized: true } player ? player.Account.AccountID : null;
                var asking = new WriteToSessionAndAwaitResponse<MessageOfTheDayV3>(
                    session, new RequestMOTDForAccount(type, account, VRKApplication.platform.ToString()));
                yield return asking;

                if (asking.Response is { } answer)
                {
                    yield return process(type, answer);
                }
            }
            else
            {
                yield return load(type);
            }
        }

        yield return new UpdateNewsImages(
            NewsPictures.Older, [.. imagesOf(LandingComposition).Concat(imagesOf(MotdComposition)).Select(static image => new QuilByteImageData("", image))]);
        Initialized = true;
    }

    private IEnumerator load(MOTDTypes type)
    {
        var address = $"{Prefs.Instance.MOTDDataEndpoint.Get().Get()}{pathOf(type)}?platform={VRKApplication.platform}";
        var loading = new HttpGetRequest(address, timeout: patience);
        yield return loading;

        if (!loading.Response.Success)
        {
            Log.Error($"Failed to load MOTD from {address}");
        }
        else if (JSON.TryDeserialize(loading.Response.Text ?? "", out MessageOfTheDayV3? message) && message is not null)
        {
            yield return process(type, message);
        }
        else
        {
            Log.Error($"Failed to deserialize MOTD {loading.Response.Text} from {address}");
        }
    }

    private IEnumerator process(MOTDTypes type, MessageOfTheDayV3 message)
    {
        var cloudPrefs = Finder.FindOrThrow<VtrCloudPrefsProvider>();

        while (type != MOTDTypes.Maintenance && !cloudPrefs.Initialized)
        {
            yield return null;
        }

        if (type != MOTDTypes.Landing)
        {
            MessageOfTheDayID = message.ID;

            if (message.RefreshRate != 0)
            {
                Prefs.Instance.MessageOfTheDayOpeningFrequency.Set(message.RefreshRate);
            }
        }

        var (products, campaigns) = (Finder.FindOrThrow<ProductProvider>(), Finder.FindOrThrow<AdvancedCampaignProvider>());

        while (!products.Initialized || !campaigns.Initialized)
        {
            yield return null;
        }

        var tiles = new SetMOTDTileData(message.Tiles, message.LayoutType);
        yield return tiles;

        if (type == MOTDTypes.Landing)
        {
            LandingComposition = new DataComposition(new MOTDTilesData(tiles.TileData));
        }
        else
        {
            MotdComposition = new DataComposition(
                new BasicName(message.MainTitle.Text),
                new BasicDescription(message.MainMessage.Text),
                new TextBundleImageData(message.MainBackground.Token, message.MainBackground.Text),
                new MOTDTilesData(tiles.TileData));
        }
    }
}
