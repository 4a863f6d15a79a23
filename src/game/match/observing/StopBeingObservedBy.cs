/*
 * Names the accounts that leave, as BeingObservedBy names those that come.
 */
using vrk.core.account;

namespace vantrel.match.observing;

/// <summary>They watch no longer.</summary>
public sealed class StopBeingObservedBy : NetworkMessageEvent
{
    [JsonName("accountIDs")]
    public AccountID[] Players { get; set; } = [];
}
