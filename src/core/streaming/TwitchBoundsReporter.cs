/*
 * Works out the screen rectangle of one card and offers it as x, y, width and height in viewport
 * units. On waking it finds the stream provider and the collector, or destroys itself; on starting
 * it subscribes to the card's data. While enabled it is registered with the collector. updateCards
 * refills the cached list and raises Version once the card has moved far enough, and GetData hands
 * out that same list.
 */
using vrk.core.rendering;
using vrk.core.ui.space;
using vrk.engine.drawing;
using vrk.engine.sound.synth;
using vrk.protocol;

namespace vrk.core.streaming;

/// <summary>Tells viewers where a card is on the screen. It is gone at once where nothing is streamed.</summary>
public class TwitchBoundsReporter : RenderRequester, ITwitchDataReporter, ISubscriber
{
    /// <summary>What a card has to move before viewers hear of it, squared.</summary>
    private const float leastMove = 0.001f;

    private readonly List<KeyValuePair<string, object?>> cachedData = [];
    private TwitchProvider? twitchProvider;
    private TwitchDataCollector? collector;
    private MonoBounds? bounds;
    private SubscriptionProvider? provider;
    private Vector3 position;

    /// <summary>After all that places cards.</summary>
    public override int Layer => 64;

    public ulong Version { get; private set; } = 1;

    /// <summary>Whose place it tells.</summary>
    public DataComposition? Data { get; private set; }

    /// <summary>Whether the card may be turned.</summary>
    protected virtual bool shouldRotate => false;

    public IEnumerable<KeyValuePair<string, object?>> GetData() => cachedData;

    /// <summary>
    /// Without a provider or its data, the earlier Data stays in place.
    /// </summary>
    public void Republish()
    {
        if (provider.Exists() && provider.Data is { } data)
        {
            Data = data;
        }
    }

    public void ManagedUpdate()
    {
    }

    protected override void awake()
    {
        // This is decided once, on waking. Returning before collector is set also keeps OnEnabled
        // and OnDisabled from registering anything.
        if (!Finder.TryFind(out twitchProvider) || !twitchProvider.BroadcastingEnabled)
        {
            GameObjectUtil.Destroy(this);
            return;
        }

        bounds = GetComponent<MonoBounds>();
        collector = Object.GetComponentInParents<TwitchDataCollector>();
    }

    protected override void start()
    {
        SubscriptionProvider.Subscribe(this, out provider, updateDataImmediately: false);
        Republish();
    }

    protected override void OnEnabled()
    {
        if (collector.Exists())
        {
            collector.Register(this);
        }
    }

    protected override void OnDisabled()
    {
        if (collector.Exists())
        {
            collector.Unregister(this);
        }
    }

    protected override void onDestroy() => SubscriptionProvider.Unsubscribe(provider, this);

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        // The camera comes last because "is var" always matches: only its Exists check decides,
        // and camera is assigned whenever the method goes on.
        if (!twitchProvider.Exists() || !twitchProvider.CurrentlyBroadcasting || Data is null || !cards.TryGetValue(Data, out var shown)
            || !bounds.Exists() || Camera.Main is var camera && !camera.Exists())
        {
            return;
        }

        var place = shown.Transform.position;

        // Both sides are squared, so 0.001 means a distance of about 0.032. The position is
        // replaced only after an accepted move, so slow drift adds up until it counts.
        if (Vector3.DistanceSquared(place, position) <= leastMove)
        {
            return;
        }

        Version++;
        position = place;
        // Subtracting the transformed origin removes the translation and leaves the extents as a
        // turned and scaled offset.
        var extents = shouldRotate ? Transform.TransformPoint(bounds.Extents) - Transform.TransformPoint(Vector3.Zero) : bounds.Extents;
        var (first, last) = (camera.WorldToViewport(place - extents), camera.WorldToViewport(place + extents));
        cachedData.Clear();
        cachedData.Add(new("x", first.X));
        // Flips the vertical axis, so that y belongs to the corner with the larger viewport Y:
        // corners at 0.1 and 0.3 give y 0.7 and height 0.2.
        cachedData.Add(new("y", 1 - last.Y));
        cachedData.Add(new("width", last.X - first.X));
        cachedData.Add(new("height", last.Y - first.Y));
    }
}
