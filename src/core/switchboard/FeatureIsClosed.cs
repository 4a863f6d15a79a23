using vrk.core.device;
using vrk.core.json;
using vrk.core.localization;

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
