namespace vrk.core.switchboard;

/// <summary>The first form of <see cref="AllFeatureStatuses_v2"/>, for which nobody asks.</summary>
public sealed class AllFeatureStatuses : NetworkMessageEvent
{
    [JsonName("Service")]
    public string? Service { get; set; }

    [JsonName("Open")]
    public List<string> Open { get; set; } = [];

    [JsonName("Closed")]
    public List<string> Closed { get; set; } = [];
}
