/*
 * Gathers named values from its reporters into one dictionary, which the provider sends to viewers
 * as one item. When created it looks up the provider, whose config must be set by then, and
 * destroys itself if there is none or broadcasting is off. Enabling and disabling it adds it to
 * and removes it from the provider's playmat items, unless a subclass overrides register and
 * unregister.
 */
namespace vrk.core.streaming;

/// <summary>A thing of which viewers can see more. It is gone at once where nothing is streamed.</summary>
public class TwitchDataCollector : Subscriber, ITwitchDataCollector
{
    private const string SWITCHBOARDFEATURE = "moz";

    /// <summary>What it is.</summary>
    [Authored]
    private string dataTag = "";

    private readonly DeepVersionedSet<ITwitchDataReporter> reporters = [];
    private TwitchProvider? provider;
    private bool registered;

    public ulong Version => reporters.Version;

    public TwitchProvider? TwitchProvider => provider;

    public bool IsFeatureAvailable => provider.Exists() && provider.IsFeatureAvailable(SWITCHBOARDFEATURE);

    public void Register(ITwitchDataReporter reporter) => reporters.Add(reporter);

    public void Unregister(ITwitchDataReporter reporter) => reporters.Remove(reporter);

    public object GetData()
    {
        var data = new Dictionary<string, object?> { ["type"] = dataTag };

        foreach (var (key, value) in reporters.SelectMany(static reporter => reporter.GetData()))
        {
            // A later reporter overwrites an earlier one's value for the same key, even "type".
            data[key] = value;
        }

        return data;
    }

    public virtual int CompareTo(ITwitchDataCollector? other) => 0;

    protected override void OnCreated()
    {
        if (!Finder.TryFind(out provider) || !provider.BroadcastingEnabled)
        {
            // With no provider IsFeatureAvailable is false, so onEnable registers nothing.
            provider = null;
            GameObjectUtil.Destroy(this);
        }
    }

    protected override void onEnable()
    {
        if (IsFeatureAvailable)
        {
            register();
            registered = true;
        }
    }

    protected override void onDisable()
    {
        // Goes by registered, because the feature may have been switched off since onEnable.
        if (provider.Exists() && registered)
        {
            unregister();
        }

        registered = false;
    }

    protected virtual void register() => provider!.RegisterPlaymatItem(this);

    protected virtual void unregister() => provider!.UnregisterPlaymatItem(this);
}
