/*
 * Carries the user ID and token that GASAuthenticator takes from its credentials as proof.
 */
namespace vrk.core.zarnServer.authentication;

/// <summary>Shows a partner's token.</summary>
[VrkJsonMessage]
public sealed class AuthenticateGASAuthToken(long userID, string token)
{
    [JsonName("userID")]
    public long UserID => userID;

    [JsonName("token")]
    public string Token => token;
}
