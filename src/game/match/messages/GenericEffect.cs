using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>An effect that only has a name.</summary>
public sealed class GenericEffect : EffectMessage
{
    [JsonName("key")]
    public string Key { get; set; } = "";
}
