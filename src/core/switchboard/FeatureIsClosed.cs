using vrk.core.device;

namespace vrk.core.switchboard;

/// <summary>A feature was switched off for one kind of client.</summary>
public sealed class FeatureIsClosed : NetworkMessageEvent
{
    [JsonName("Feature")]
    public Feature Feature { get; set; } = new();

    [JsonName("reason")]
    public LocalizableText? reason { get; set; }

    [JsonName("Platform")]
    public ApplicationPlatform Platform { get; set; }
}
