using vrk.core.account;
using vrk.core.match.messages;

namespace vantrel.match.messages;

/// <summary>A player has their deck ready for the next game of a match, or no longer.</summary>
public sealed class SidedeckingPlayerReadyState : GameMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("ready")]
    public bool Ready { get; set; }
}
