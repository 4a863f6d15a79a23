using System.Collections;
using vrk.core.zarnServer.authentication;

namespace vantrel.login;

/// <summary>Signs in with an account of a partner, whose program has started the game.</summary>
public sealed class AuthenticateWithGAS(AsyncConnection connection, long gasUserID, string gasToken) : AuthenticationCommand(connection)
{
    protected override IZarnAuthenticator createAuthenticator() => new GASAuthenticator();

    protected override IEnumerator getCredentials(Action<ICredentials> setCredentials, Action<string, string, ErrorTypes> onError)
    {
        setCredentials(new GASCredentials(gasUserID, gasToken));
        yield break;
    }
}
