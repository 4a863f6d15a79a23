/*
 * Ends a sign-in with an optional reason, deriving from the AuthenticationResultMessage of this
 * namespace.
 */
using vrk.core.data.JSON;
using vrk.core.localization;

namespace vrk.core.zarnServer.authentication.messages.incoming;

/// <summary>The sign-in went wrong.</summary>
public sealed class AuthenticationError : AuthenticationResultMessage
{
    [JsonName("reason")]
    public LocalizableText? Reason { get; set; }
}
