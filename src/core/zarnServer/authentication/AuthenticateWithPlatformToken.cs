/*
 * Carries the account token as a dictionary, which PlatformAuthenticator deserializes from the
 * credentials' JSON text.
 */
namespace vrk.core.zarnServer.authentication;

/// <summary>Shows the account service's token.</summary>
[VrkJsonMessage]
public sealed class AuthenticateWithPlatformToken(Dictionary<string, object?>? accountData)
{
    [JsonName("accountData")]
    public Dictionary<string, object?>? AccountData => accountData;
}
