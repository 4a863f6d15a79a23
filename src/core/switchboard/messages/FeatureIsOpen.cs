using vrk.core.data.JSON;
using vrk.core.util;

namespace vrk.core.switchboard.messages;

/// <summary>A feature was switched on for one kind of client.</summary>
public sealed class FeatureIsOpen : NetworkMessageEvent
{
    [JsonName("Feature")]
    public Feature Feature { get; set; } = new();

    [JsonName("Platform")]
    public ApplicationPlatform Platform { get; set; }
}
