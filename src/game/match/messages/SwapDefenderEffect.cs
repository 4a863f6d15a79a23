/*
 * Names both defenders by plain Guid, so an ID that the message omits stays Guid.Empty, not null.
 */
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>Somebody else defends.</summary>
public sealed class SwapDefenderEffect : EffectMessage
{
    [JsonName("oldDefenderID")]
    public Guid OldDefenderID { get; set; }

    [JsonName("newDefenderID")]
    public Guid NewDefenderID { get; set; }
}
