namespace vrk.core.switchboard;

/// <summary>All features that are on or off. What is not named is off.</summary>
public sealed class AllFeatureStatuses_v2 : NetworkMessageEvent
{
    [JsonName("Service")]
    public string? Service { get; set; }

    [JsonName("Open")]
    public Feature[] Open { get; set; } = [];

    [JsonName("Closed")]
    public Feature[] Closed { get; set; } = [];
}
