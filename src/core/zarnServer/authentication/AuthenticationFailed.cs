namespace vrk.core.zarnServer.authentication;

/// <summary>The player did not prove who they are.</summary>
public sealed class AuthenticationFailed : AuthenticationResultMessage
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}
