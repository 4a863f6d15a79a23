using vrk.core.data.JSON;
using vrk.core.localization;
using vrk.core.util;

namespace vrk.core.switchboard.messages;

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
