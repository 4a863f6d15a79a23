using vrk.core.account;

namespace vantrel.match.observing;

/// <summary>Others begin to watch the player's match.</summary>
public sealed class BeingObservedBy : NetworkMessageEvent
{
    [JsonName("accountIDs")]
    public AccountID[] Players { get; set; } = [];
}
