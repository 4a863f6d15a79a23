namespace vantrel.analytics;

/// <summary>Something worth knowing about how the game is used. It says how things were when it was made.</summary>
public abstract class BaseAnalyticsData
{
    /// <summary>In milliseconds since 1970.</summary>
    [JsonName("timestamp")]
    public long Timestamp { get; } = Engine.Current.Host.Now.ToUnixTimeMilliseconds();

    /// <summary>Where the collector takes it, such as "start".</summary>
    public abstract string UrlEndPoint { get; }
}
