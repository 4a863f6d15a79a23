using System.Globalization;
using vrk.core.application;
using vrk.core.serverData;
using vrk.core.services;
using vrk.core.zarnServer;

namespace vrk.core.switchboard;

/// <summary>
/// Knows which features of the game the server has switched on. It asks once somebody wants to know and there is a session,
/// follows the server's changes, and forgets everything when the session ends. What the server has not named is off.
/// </summary>
public sealed class FeatureSwitchboard : Component, IVersionedModel, IAsyncData
{
    private static readonly CultureInfo english = CultureInfo.GetCultureInfo("en-US");

    private readonly Dictionary<string, bool> features = [];
    private readonly Dictionary<string, Feature> details = [];
    private SessionProvider? session;
    private bool requested;
    private bool loading;

    /// <summary>Steps with each feature that the server tells of, and when the session ends.</summary>
    public ulong Version { get; private set; } = 1;

    /// <summary>Whether the server has answered in this session.</summary>
    public bool Initialized { get; private set; }

    /// <param name="feature">In lower case.</param>
    public bool GetStatus(string feature) => features.GetValueOrDefault(feature);

    /// <summary>What the server last said about a feature, in whatever session; null if it never did.</summary>
    /// <param name="feature">In lower case.</param>
    public Feature? GetDetails(string feature) => details.GetValueOrDefault(feature);

    public void Request()
    {
        requested = true;
        requestIfNeeded();
    }

    /// <summary>The name by which the others here know a feature.</summary>
    public static string NameOf(string feature) => feature.ToLower(english);

    protected override void OnStarted()
    {
        session = Finder.FindOrThrow<SessionProvider>();
        session.AddListener<AllFeatureStatuses_v2>(takeAll);
        session.AddListener<FeatureIsOpen>(open);
        session.AddListener<FeatureIsClosed>(close);
        session.AddListener<SessionProvider.Disconnected>(forget);
        session.AddListener<SessionProvider.Connected>(requestIfNeeded);
        requestIfNeeded();
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<AllFeatureStatuses_v2>(takeAll);
            session.RemoveListener<FeatureIsOpen>(open);
            session.RemoveListener<FeatureIsClosed>(close);
            session.RemoveListener<SessionProvider.Disconnected>(forget);
            session.RemoveListener<SessionProvider.Connected>(requestIfNeeded);
        }
    }

    private void requestIfNeeded()
    {
        if (requested && !Initialized && !loading && session.Exists() && session.Initialized)
        {
            loading = true;
            session.Write(new GetFeatureStatuses_v2());
        }
    }

    private void takeAll(AllFeatureStatuses_v2 all)
    {
        features.Clear();

        foreach (var feature in all.Open)
        {
            take(feature, isOpen: true);
        }

        // A feature that is in both lists is off.
        foreach (var feature in all.Closed)
        {
            take(feature, isOpen: false);
        }

        Initialized = true;
    }

    private void open(FeatureIsOpen change)
    {
        if (change.Platform == VRKApplication.platform)
        {
            take(change.Feature, isOpen: true);
        }
    }

    private void close(FeatureIsClosed change)
    {
        if (change.Platform == VRKApplication.platform)
        {
            take(change.Feature, isOpen: false);
        }
    }

    private void take(Feature feature, bool isOpen)
    {
        var name = NameOf(feature.FeatureName);
        features[name] = isOpen;
        details[name] = feature;
        Version++;
    }

    private void forget()
    {
        features.Clear();
        loading = Initialized = false;
        Version++;
    }
}
