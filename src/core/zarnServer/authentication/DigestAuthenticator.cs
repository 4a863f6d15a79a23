/*
 * Signs in by a fixed exchange over the session: announce the type, be asked for the user name,
 * send it, receive a salt, send the digest, read the result. Unlike BaseZarnAuthenticator it skips
 * no messages, so one out of turn throws. The outcome is stored in session.Authentication before
 * the method returns, which is where a caller finds the reason for a refusal.
 */
using System.Security.Cryptography;
using System.Text;
using vrk.core.zarnServer.messages;

namespace vrk.core.zarnServer.authentication;

/// <summary>
/// Signs in with a user name and a digest of the password, on old servers that offer nothing better. Every answer must be
/// the expected one.
/// </summary>
public sealed class DigestAuthenticator : IZarnAuthenticator
{
    public const string AuthType = "sha1";

    public async Task<bool> Authenticate(ZarnSession session, ICredentials credentials, CancellationToken cancel)
    {
        ArgumentNullException.ThrowIfNull(session);
        ArgumentNullException.ThrowIfNull(credentials);

        if (credentials is not IDigestCredentials digest)
        {
            throw new ArgumentException($"Credentials {credentials} cannot be used for Digest.");
        }

        // This check and the one above come before the first write, so unsuitable arguments throw
        // with nothing sent.
        if (!session.ValidAuthTypes.Contains(AuthType))
        {
            throw new ArgumentException($"{AuthType} is not in ValidAuthTypes");
        }

        session.Write(Outgoing.StartAuthentication(AuthType));
        expect<RequestedUsername>(await session.Read(cancel));
        session.Write(new RequestSaltForUser(digest.Username));
        var answer = await session.Read(cancel);

        // The server may decide as soon as it has the name; then no salt is expected and no digest
        // is sent.
        if (answer is not AuthenticationResultMessage)
        {
            var salt = expect<DigestSalt>(answer).Salt;
            session.Write(new AuthenticateDigest(digest.Username, getDigest(salt, digest.Password)));
            answer = await session.Read(cancel);
        }

        session.Authentication = AuthenticationResult.FromMessage(answer);
        return session.Authentication.Succeeded;
    }

    /// <summary>
    /// Null fails the cast as well and ends in the same exception.
    /// </summary>
    private static T expect<T>(NetworkMessageEvent? message)
        where T : NetworkMessageEvent =>
        message as T ?? throw new InvalidDataException($"Unexpected response: {message}");

#pragma warning disable CA5350 // The servers that want this know no other hash.
    /// <summary>
    /// The order is password, colon, salt: password "pw" with salt "ab" hashes the UTF-8 bytes of
    /// "pw:ab". The result is 40 lowercase hex digits.
    /// </summary>
    private static string getDigest(string salt, string password) =>
        Convert.ToHexStringLower(SHA1.HashData(Encoding.UTF8.GetBytes($"{password}:{salt}")));
#pragma warning restore CA5350
}
