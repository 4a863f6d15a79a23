/*
 * Hands the given token to the base command as JSON credentials, with no request to the account
 * service.
 */
using System.Collections;
using vrk.core.zarnServer.authentication;
using vrk.platform;

namespace vantrel.login;

/// <summary>Plays with an account whose token is there already.</summary>
public sealed class AuthenticateWithToken(AsyncConnection connection, PlatformToken token) : AuthenticationCommand(connection)
{
    protected override IZarnAuthenticator createAuthenticator() => new PlatformAuthenticator();

    protected override IEnumerator getCredentials(Action<ICredentials> setCredentials, Action<string, string, ErrorTypes> onError)
    {
        // Set in the first step, so the base command goes on without waiting a frame; with nothing
        // set it would end in an error.
        setCredentials(new PlatformCredentials(JsonHelper.Serialize(token)));
        yield break;
    }
}
