namespace vrk.core.account.messages;

/// <summary>The server knows that the player has accepted the licence agreement.</summary>
public sealed class EulaSetForAccount : NetworkMessageEvent
{
    [JsonName("accountID")]
    public string? AccountID { get; set; }
}
