/*
 * Connects to the gateway from the preferences, fetches a platform token for the account and then
 * authenticates the connection with it. The steps run one after the other as a command, giving way
 * each frame while the connection is busy. The outcome is read afterwards from Session, or from
 * Problem if the connection or the token failed.
 */
using System.Collections;
using vantrel.preferences;
using vantrel.startup;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.gateway;
using vrk.core.zarnServer.socket;
using vrk.platform;

namespace vantrel.scenes;

/// <summary>Signs in to the local server as one of its test accounts.</summary>
/// <param name="situation">The account, which is named like its situation and begins anew.</param>
public sealed class TestSignIn(string situation) : Command
{
    /// <summary>Null if it didn't work.</summary>
    public ZarnSession? Session { get; private set; }

    /// <summary>Why it didn't.</summary>
    public string Problem { get; private set; } = "";

    protected override IEnumerator execute()
    {
        var connector = new GatewayConnector(
            Prefs.Instance.GatewayHostname, Prefs.Instance.GatewayPort, ClientVersion.Version, new SocketOptions { NoDelay = true });
        var connection = new AsyncConnection(connector);
        connection.StartConnect();

        // Ends on success and failure alike; which it was is only judged once the token request is
        // over, too.
        while (connection.CurrentState == AsyncConnection.State.Connecting)
        {
            yield return null;
        }

        string accountService = Prefs.Instance.PlatformAuthURL;
        var token = new GetPlatformToken($"{accountService}/account/v1/vantrel/auth", situation, "test");
        yield return token;

        // Both are needed before authenticating: a connection that is ready for it and a token to
        // show.
        if (connection.CurrentState != AsyncConnection.State.ReadyForAuthentication || token.Status.Failed)
        {
            Problem = connector.Error?.Reason.DisplayText ?? "There is no server.";
            yield break;
        }

        connection.StartAuthenticating(new PlatformAuthenticator(), new PlatformCredentials(JsonHelper.Serialize(token.PlatformToken)));

        while (connection.CurrentState == AsyncConnection.State.Authenticating)
        {
            yield return null;
        }

        Session = connection.Session;
    }
}
