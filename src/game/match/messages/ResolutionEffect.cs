using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>What waited on the stack happens now. Its removal from there shows it.</summary>
public sealed class ResolutionEffect : EffectMessage
{
    [JsonName("stackID")]
    public StackID? StackID { get; set; }
}
