using vrk.core.data.JSON;

namespace vrk.core.account.eula.incoming;

/// <summary>The server knows that the player has accepted the licence agreement.</summary>
public sealed class EulaSetForAccount : NetworkMessageEvent
{
    [JsonName("accountID")]
    public string? AccountID { get; set; }
}
