using System.Collections;
using vrk.core.zarnServer.authentication;
using vrk.platform;

namespace vantrel.login;

/// <summary>Proves to the game server who the player is. How they do that is for the subclasses.</summary>
public abstract class AuthenticationCommand(AsyncConnection connection) : Command
{
    public enum ErrorTypes
    {
        Error = 0,
        ErrorWithUrl = 1,
        Warning = 2,
    }

    /// <summary>In the player's language; empty after a success.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Where the player can read more.</summary>
    public string ErrorInfoUrl { get; private set; } = "";

    public ErrorTypes ErrorType { get; private set; }

    /// <summary>Somebody has looked at what the player proves themselves with, and doesn't take it.</summary>
    public bool IsRefused { get; protected set; }

    protected AsyncConnection connection { get; } = connection;

    /// <summary>Begins what needs no connection yet, so that the player need not wait for one after the other.</summary>
    public virtual void Prepare()
    {
    }

    protected override IEnumerator execute()
    {
        var authenticator = createAuthenticator();
        var credentials = null as ICredentials;
        var asking = getCredentials(found => credentials = found, fail);

        while (asking.MoveNext())
        {
            yield return asking.Current;
        }

        if (credentials is null)
        {
            Error = or(Error, "login.credentialsError");
            yield break;
        }

        connection.StartAuthenticating(authenticator, credentials);

        while (connection.CurrentState == AsyncConnection.State.Authenticating)
        {
            yield return null;
        }

        switch (connection.CurrentState)
        {
            case AsyncConnection.State.Authenticated:
                break;
            case AsyncConnection.State.ReadyForAuthentication:
                // The account service may have changed its mind about the player.
                PlatformProvider.ClearToken();
                IsRefused = connection.Session?.Authentication?.Failure is not null;
                Error = or(refusal(connection.Session?.Authentication), or(Error, "login.unexpected"));
                break;
            default:
                Error = L.LT("login.connectionClosedError");
                break;
        }
    }

    protected abstract IZarnAuthenticator createAuthenticator();

    /// <param name="setCredentials">Gets what the player proves themselves with.</param>
    /// <param name="onError">Gets a text, a link and a kind, if there is nothing to prove it with.</param>
    protected abstract IEnumerator getCredentials(Action<ICredentials> setCredentials, Action<string, string, ErrorTypes> onError);

    private static string or(string text, string key) => text.Length > 0 ? text : L.LT(key);

    private static string refusal(AuthenticationResult? result) => result switch
    {
        { Failure: { } failure } => L.LT("login.serverFailure", Refusals.Explain(failure.Reason?.ID, "", "login.credentialsError")),
        { Error: { } error } => L.LT("login.serverError", Refusals.Explain(error.Reason?.ID, "", "login.unexpected")),
        _ => "",
    };

    private void fail(string error, string infoUrl, ErrorTypes type) => (Error, ErrorInfoUrl, ErrorType) = (error, infoUrl, type);
}
