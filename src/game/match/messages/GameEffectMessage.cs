using vrk.core.match;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Something has an effect on several others. What is seen of that is told beside it.</summary>
public sealed class GameEffectMessage : EffectMessage
{
    [JsonName("sourceID")]
    public EntityID? SourceID { get; set; }

    [JsonName("targets")]
    public EntityID[] Targets { get; set; } = [];

    [JsonName("msg")]
    public EffectMessage? Msg { get; set; }
}
