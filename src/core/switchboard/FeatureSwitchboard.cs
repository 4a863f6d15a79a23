using System.Globalization;
using vrk.core.application;
using vrk.core.serverData;

namespace vrk.core.switchboard;

/// <summary>
/// Knows which features of the game the server has switched on, and follows its changes. What the server has not named is off.
/// </summary>
[LoadedAtSignIn(First = true)]
public sealed class FeatureSwitchboard : ServerData<AllFeatureStatuses_v2>
{
    private static readonly CultureInfo english = CultureInfo.GetCultureInfo("en-US");

    private readonly Dictionary<string, bool> features = [];
    private readonly Dictionary<string, Feature> details = [];

    /// <summary>The name by which the others here know a feature.</summary>
    public static string NameOf(string feature) => feature.ToLower(english);

    /// <param name="feature">In lower case.</param>
    public bool GetStatus(string feature) => features.GetValueOrDefault(feature);

    /// <summary>What the server last said about a feature, in whatever session; null if it never did.</summary>
    /// <param name="feature">In lower case.</param>
    public Feature? GetDetails(string feature) => details.GetValueOrDefault(feature);

    protected override void OnStarted()
    {
        base.OnStarted();
        session.AddListener<FeatureIsOpen>(open);
        session.AddListener<FeatureIsClosed>(close);
    }

    protected override void ask() => session.Write(new GetFeatureStatuses_v2());

    protected override void take(AllFeatureStatuses_v2 answer)
    {
        features.Clear();

        foreach (var feature in answer.Open)
        {
            take(feature, isOpen: true);
        }

        // A feature that is in both lists is off.
        foreach (var feature in answer.Closed)
        {
            take(feature, isOpen: false);
        }
    }

    protected override void forget() => features.Clear();

    private void open(FeatureIsOpen change)
    {
        if (change.Platform == VRKApplication.platform)
        {
            switchTo(change.Feature, isOpen: true);
        }
    }

    private void close(FeatureIsClosed change)
    {
        if (change.Platform == VRKApplication.platform)
        {
            switchTo(change.Feature, isOpen: false);
        }
    }

    private void switchTo(Feature feature, bool isOpen)
    {
        take(feature, isOpen);
        session.DispatchOfflineMessage(new AnswersOutdated(NameOf(feature.FeatureName)), sanitize: false);
    }

    private void take(Feature feature, bool isOpen)
    {
        var name = NameOf(feature.FeatureName);
        features[name] = isOpen;
        details[name] = feature;
        markDirty();
    }
}
