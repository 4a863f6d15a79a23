namespace vantrel.analytics;

/// <summary>The game ends.</summary>
public sealed class AnalyticsApplicationEnd : AnalyticsApplicationStart
{
    /// <summary>The seconds since the start.</summary>
    [JsonName("session_length")]
    public int SessionLength { get; } = (int)Math.Round(Time.Real);

    public override string UrlEndPoint => "end";
}
