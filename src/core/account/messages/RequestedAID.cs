namespace vrk.core.account.messages;

/// <summary>The account with a name that was asked for.</summary>
public sealed class RequestedAID : NetworkMessageEvent
{
    /// <summary>Null if there is none.</summary>
    [JsonName("accountID")]
    public Guid? AccountID { get; set; }
}
