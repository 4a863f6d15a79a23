/*
 * Wraps the message that ended a sign-in and shows it by its type. FromMessage checks the message,
 * and Success, Failure and Error each cast that same one, so at most one of them is not null.
 */
using vrk.core.account.messages;

namespace vrk.core.zarnServer.authentication;

/// <summary>How the last attempt to sign in ended. One of the three messages is there.</summary>
public sealed class AuthenticationResult
{
    private readonly AuthenticationResultMessage message;

    private AuthenticationResult(AuthenticationResultMessage message) => this.message = message;

    public bool Succeeded => Success is not null;

    public AuthenticationSuccessful? Success => message as AuthenticationSuccessful;

    public AuthenticationFailed? Failure => message as AuthenticationFailed;

    public AuthenticationError? Error => message as AuthenticationError;

    /// <summary>
    /// Null fails the pattern too and throws, as when DigestAuthenticator reads no final answer.
    /// </summary>
    public static AuthenticationResult FromMessage(NetworkMessageEvent? message) =>
        message is AuthenticationResultMessage result ? new(result) : throw new ArgumentException($"Unexpected msg: {message}");
}
