using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>A player is there again.</summary>
public sealed class PlayerReconnected : GameMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
