/*
 * Ends a sign-in with an optional reason; AuthenticationResult exposes it as Error.
 */
namespace vrk.core.zarnServer.authentication;

/// <summary>The sign-in went wrong.</summary>
public sealed class AuthenticationError : AuthenticationResultMessage
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}
