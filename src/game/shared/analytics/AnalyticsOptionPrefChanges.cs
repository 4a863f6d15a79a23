namespace vantrel.analytics;

/// <summary>The player has changed options.</summary>
/// <param name="prefChangeType">What kind of options they are.</param>
/// <param name="prefChanges">The new values, as text, by the names that the options have in reports.</param>
public sealed class AnalyticsOptionPrefChanges(string prefChangeType, Dictionary<string, string> prefChanges) : SessionAnalyticsData
{
    [JsonName("prefChangeType")]
    public string PrefChangeType => prefChangeType;

    [JsonName("prefChanges")]
    public Dictionary<string, string> PrefChanges => prefChanges;

    public override string UrlEndPoint => "optionPrefChanges";
}
