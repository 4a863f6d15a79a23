using vrk.core.zarnServer.authentication;

namespace vrk.core.account.messages;

/// <summary>The player is who they say, and plays with this account.</summary>
public sealed class AuthenticationSuccessful : AuthenticationResultMessage
{
    [JsonName("account")]
    public SerializableAccount? Account { get; set; }

    [JsonName("sessionID")]
    public SessionID? SessionID { get; set; }

    /// <summary>What a guest needs in order to register.</summary>
    [JsonName("supplementaryInfo")]
    public object? SupplementaryInfo { get; set; }
}
