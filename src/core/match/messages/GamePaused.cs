using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>A player has stopped the clocks.</summary>
public sealed class GamePaused : GameMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    /// <summary>How long they can rest.</summary>
    [JsonName("pauseClock")]
    public int Clock { get; set; }

    [JsonName("forcePause")]
    public bool Forced { get; set; }
}
