/*
 * Carries the account whose turn it is; null if none was given.
 */
using vrk.core.account;

namespace vrk.core.match.messages;

/// <summary>It is somebody's turn.</summary>
public sealed class ActivePlayerSet : GameMessage
{
    [JsonName("accountID")]
    public AccountID? AccountID { get; set; }
}
