namespace vantrel.analytics;

/// <summary>The socket looks for its line again, or has found it, or has given up.</summary>
/// <param name="state">"started", "succeeded" or "failed".</param>
/// <param name="exception">What broke the line.</param>
/// <param name="attempts">How often it was tried so far.</param>
/// <param name="timeMs">How long it took.</param>
public sealed class AnalyticsSilentReconnect(string state, Exception? exception, int attempts = 0, long timeMs = 0) : SessionAnalyticsData
{
    [JsonName("reconnectState")]
    public string State => state;

    [JsonName("exception")]
    public string Exception { get; } = exception?.Message ?? "";

    [JsonName("attempts")]
    public int Attempts => attempts;

    [JsonName("timeMs")]
    public long TimeMs => timeMs;

    public override string UrlEndPoint => "silentReconnectData";
}
