/*
 * Carries the proof that MobileGASAuthenticator builds from its credentials.
 */
namespace vrk.core.zarnServer.authentication;

/// <summary>Shows a partner's token for a mobile account.</summary>
[VrkJsonMessage]
public sealed class AuthenticateGASMobile(string mobileID, string token, string? social, string deviceID)
{
    [JsonName("mobileID")]
    public string MobileID => mobileID;

    [JsonName("token")]
    public string Token => token;

    /// <summary>
    /// Null when the credentials name no social network; the other values are declared as required.
    /// </summary>
    [JsonName("social")]
    public string? Social => social;

    [JsonName("deviceID")]
    public string DeviceID => deviceID;
}
