using vrk.core.account;
using vrk.core.json;

namespace vrk.core.match.messages;

/// <summary>It is somebody's turn.</summary>
public sealed class ActivePlayerSet : GameMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
