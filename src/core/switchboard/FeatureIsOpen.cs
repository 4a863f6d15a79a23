using vrk.core.device;

namespace vrk.core.switchboard;

/// <summary>A feature was switched on for one kind of client.</summary>
public sealed class FeatureIsOpen : NetworkMessageEvent
{
    [JsonName("Feature")]
    public Feature Feature { get; set; } = new();

    [JsonName("Platform")]
    public ApplicationPlatform Platform { get; set; }
}
