using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>A player is away, and may come back.</summary>
public sealed class PlayerDisconnected : GameMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    /// <summary>How long the others wait, in seconds.</summary>
    [JsonName("waitTime")]
    public int WaitTime { get; set; }
}
