/*
 * Sets up a headless game and a local server for one test and ties them together. The constructor
 * starts the server, makes the account "ann", trusts the server's authority and adds the services,
 * so all of this is ready before the first Connect. SignIn builds on Connect and hands the
 * finished session to Provider, through which tests then talk to the server.
 */
using vantrel.server;
using vrk.core.networking;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.gateway;
using vrk.testing;

namespace vrk.core.tests.zarnServer;

/// <summary>A game that talks to a local server of its own.</summary>
internal sealed class LocalGame : IDisposable
{
    public LocalGame(LocalServerSettings? settings = null)
    {
        Server = LocalServer.Start(settings);
        Server.MakeAccount("ann", "secret", "returning-player");
        LocalAuthority.Trust(Server.Authority);
        Game.AddService<CommandExecutor>();
        Provider = Game.AddService<SessionProvider>();
        Game.RunFrame();
    }

    /// <summary>
    /// Made by an initializer, so it already exists when the constructor's body adds services to
    /// it.
    /// </summary>
    public HeadlessGame Game { get; } = new();

    public LocalServer Server { get; }

    public SessionProvider Provider { get; }

    /// <summary>
    /// Returns as soon as connecting is over, which can also mean Closed. The caller checks the
    /// state and disposes the connection.
    /// </summary>
    public AsyncConnection Connect(IZarnConnector? connector = null)
    {
        var connection = new AsyncConnection(
            connector ?? new GatewayConnector("127.0.0.1", Server.GatewayPort, LocalServer.GameVersion));
        connection.StartConnect();
        Game.WaitForThreads(() => connection.CurrentState != AsyncConnection.State.Connecting);
        return connection;
    }

    public void SignIn(string username = "ann")
    {
        var connection = Connect();
        var (user, token) = Server.PartnerProof(username);
        connection.StartAuthenticating(new GASAuthenticator(), new GASCredentials(user, token));
        // Waits only for success, so it suits accounts that the server accepts; a refusal does not
        // end this wait.
        Game.WaitForThreads(() => connection.CurrentState == AsyncConnection.State.Authenticated);
        Provider.Initialize(connection.Session!);
    }

    public void Dispose()
    {
        // The client goes first, while its server is still there.
        Game.Dispose();
        Server.Dispose();
    }
}
