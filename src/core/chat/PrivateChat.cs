using vrk.core.account;

namespace vrk.core.chat;

/// <summary>What one player says to another. It goes to the server with the receiver's account, and comes from there with the sender's.</summary>
public sealed class PrivateChat : NetworkMessageEvent
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }

    [JsonName("message")]
    public string? Message { get; set; }

    /// <summary>Tells what players write from what the game sends for them.</summary>
    [JsonName("purpose")]
    public string? Purpose { get; set; }
}
