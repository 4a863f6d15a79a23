/*
 * Covers the way from the gateway to a signed-in session, including refusals, waiting, silence,
 * broken lines and closing midway. Every test has its own game and local server, whose behaviour
 * is changed before the client connects or signs in. Connections are driven either directly
 * through AsyncConnection or through the ConnectThrottled command, and the helpers at the end wait
 * until the step is over, whether it succeeded or not. The tests then read state, error or status
 * themselves.
 */
using vantrel.server;
using vrk.core.networking;
using vrk.core.tests.zarnServer.socket;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.gateway;
using vrk.core.zarnServer.socket;
using vrk.testing;

namespace vrk.core.tests.zarnServer;

/// <summary>The way through the gateway and the sign-in, against the local server.</summary>
public sealed class ConnectionTests : IDisposable
{
    private readonly LocalGame local = new();

    public void Dispose() => local.Dispose();

    /// <summary>
    /// Reasons are matched with regard to case: "login.ServersFull" differs from the first only by
    /// its capital S and falls back to the unspecific code.
    /// </summary>
    [Theory]
    [InlineData("login.serversFull", GatewayErrorCodes.SERVERS_FULL)]
    [InlineData("com.brenholtcraft.gateway.service.ServersFull", GatewayErrorCodes.SERVERS_FULL)]
    [InlineData("login.ServersFull", GatewayErrorCodes.SERVER_ERROR_UNSPECIFIC)]
    public void ARefusal_HasItsReason(string reason, int code)
    {
        local.Server.Gateway.Refusal = reason;
        var connector = new GatewayConnector("127.0.0.1", local.Server.GatewayPort, "1");
        using var connection = local.Connect(connector);
        Assert.Equal(AsyncConnection.State.Closed, connection.CurrentState);
        Assert.Equal(reason, connector.Error!.Value.Reason.Key);

        // The same refusal is met a second time through the command, which turns the reason into a
        // numeric status.
        var command = connect(local.Server.GatewayPort);
        Assert.Equal(code, command.Status.Code);
        Assert.Null(command.Session);
    }

    [Fact]
    public void AFullGateway_IsAskedAgainAfterAWait()
    {
        local.Server.QueueTime = TimeSpan.FromSeconds(3);
        // Taken before the command starts, so the difference covers the whole three seconds that
        // the gateway makes the client wait.
        var start = local.Game.Engine.Clock.Unscaled;

        var command = connect(local.Server.GatewayPort);

        // No upper limit: game time also passes while the machine is slow to connect.
        Assert.True(local.Game.Engine.Clock.Unscaled - start >= 3);
        Assert.Equal(["platform", "GAS"], command.Session!.ValidAuthTypes);
        command.Session.Close(ZarnSession.DisconnectReasons.Logout);
    }

    [Fact]
    public void AConnectionThatNobodyWaitsForAnyMore_IsClosed()
    {
        var isMade = false;
        // This server replaces the shared one because the test needs a log callback and no
        // reconnecting. The callback uses |=, so later lines cannot set the flag back to false.
        using var server = LocalServer.Start(new()
        {
            AllowsReconnecting = false,
            LogsConversations = true,
            Log = line => isMade |= line.Contains("-> RequestedAuthType", StringComparison.Ordinal),
        });
        var task = local.Game.Add<CommandExecutor>().Execute(new ConnectThrottled(new ThrottledGatewayConnector("127.0.0.1", server.GatewayPort, "1")));
        // Waits for the server's side of the conversation and not for the command, so that the
        // command is stopped after the connection has got through but before anyone has taken it.
        // Volatile.Read makes sure that a change from another thread is seen.
        Patience.WaitFor(() => Volatile.Read(ref isMade));

        task.Stop();
        // The stopped command has nobody to hand its session to, so the session must disappear
        // from the server by itself.
        local.Game.WaitForThreads(() => server.Sessions.Count == 0);
    }

    [Fact]
    public void NoGateway_IsAnErrorOfTheNetwork()
    {
        using var nobody = new ScriptedServer();
        // Closing the server at once leaves a port number on which nobody listens any more. The
        // using statement disposes it again at the end, so Dispose has to bear a second call.
        nobody.Dispose();
        var connector = new GatewayConnector("127.0.0.1", nobody.Port, "1");
        using var connection = local.Connect(connector);
        Assert.Equal("login.connectionError.couldNotConnectToGateway", connector.Error!.Value.Reason.Key);

        var command = connect(nobody.Port);
        Assert.Equal(1110061, command.Status.Code);
        Assert.True(GatewayErrorCodes.IsSocketError(command.Status));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASilentGateway_IsGivenUp_AfterAWhileOrAtOnce(bool close)
    {
        local.Server.Gateway.Silent = true;
        var time = new ManualTime();
        // The manual time must be in place before the connection starts, so that the test and not
        // the real clock decides when patience runs out.
        local.Game.Host.Patience = time;
        var connector = new GatewayConnector("127.0.0.1", local.Server.GatewayPort, "1");
        using var connection = new AsyncConnection(connector);
        connection.StartConnect();
        // A connection that is already on its way cannot be started again.
        Assert.Throws<InvalidOperationException>(connection.StartConnect);

        if (close)
        {
            connection.Close(ZarnSession.DisconnectReasons.Logout);
            Assert.Equal(AsyncConnection.State.Closed, connection.CurrentState);
            // The gateway has to speak again before the second start. A connection that was closed
            // while connecting can be used anew.
            local.Server.Gateway.Silent = false;
            connection.StartConnect();
            local.Game.WaitForThreads(() => connection.CurrentState == AsyncConnection.State.ReadyForAuthentication);
        }
        else
        {
            // The limit lies at 30: after 29 the client must still be trying, and the last step of
            // 1 makes it give up.
            time.Pass(29);
            Assert.Equal(AsyncConnection.State.Connecting, connection.CurrentState);
            time.Advance(1);
            local.Game.WaitForThreads(() => connection.CurrentState == AsyncConnection.State.Closed);
            Assert.NotNull(connector.Error);
        }
    }

    [Fact]
    public void APlayerWhoIsRefused_CanTryAgain()
    {
        using var connection = local.Connect();
        var (user, token) = local.Server.PartnerProof("ann");

        // A wrong token brings the connection back to ReadyForAuthentication instead of closing
        // it, so the next attempt uses the same session.
        signIn(connection, new GASAuthenticator(), new GASCredentials(user, "wrong"));
        Assert.Equal(AsyncConnection.State.ReadyForAuthentication, connection.CurrentState);
        Assert.NotNull(connection.Session!.Authentication!.Failure!.Reason);

        signIn(connection, new MobileGASAuthenticator(), new MobileGASCredentials($"{user}", token, null, "device"));
        Assert.Equal(AsyncConnection.State.Authenticated, connection.CurrentState);
        Assert.Equal("ann", connection.Session.Authentication.Success!.Account!.Username);
        // Once the player is authenticated, even a valid proof may not start another sign-in.
        Assert.Throws<InvalidOperationException>(() => signIn(connection, new GASAuthenticator(), new GASCredentials(user, token)));
    }

    /// <summary>It may be at fault itself, and then nobody wants a proof.</summary>
    [Fact]
    public void AServerThatRefusesBeforeItHasSeenAProof_IsHeardAtOnce()
    {
        using var connection = local.Connect();
        // Single also makes sure that exactly one session exists, so the refusal is set on the one
        // this connection uses.
        Assert.Single(local.Server.Sessions).Misbehaviour.Refusal = "The registry is being moved.";
        signIn(connection, new GASAuthenticator(), new GASCredentials(1, "token"));
        Assert.Equal(AsyncConnection.State.ReadyForAuthentication, connection.CurrentState);
        Assert.Equal("The registry is being moved.", connection.Session!.Authentication!.Error!.Reason!.ID);
    }

    /// <summary>At once, and in the middle of an answer.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(100)]
    public void ALineThatBreaksDuringTheSignIn_IsReplacedUnseen(int bytesLater)
    {
        using var connection = local.Connect();
        var (user, token) = local.Server.PartnerProof("ann");
        // With 0 the line ends at once; with 100 it ends after that many more bytes, when part of
        // an answer may have arrived.
        Assert.Single(local.Server.Sessions).Misbehaviour.EndAfter(bytesLater);

        signIn(connection, new GASAuthenticator(), new GASCredentials(user, token));

        Assert.Equal(AsyncConnection.State.Authenticated, connection.CurrentState);
        // Without this event the test would also pass if the line had never broken.
        Assert.True(connection.Session!.TryDequeueSilentReconnectEvent(out _));
    }

    [Fact]
    public void AGuest_NeedsOnlyADevice()
    {
        using var connection = local.Connect();
        signIn(connection, new GuestGASAuthenticator(), new GuestGASCredentials("device"));
        Assert.True(connection.Session!.Authentication!.Succeeded);
    }

    [Fact]
    public void WhatTheServerDoesNotOffer_IsNotTried()
    {
        // The attempt logs an error on purpose, which has to be announced to the game beforehand.
        local.Game.ExpectsErrors = true;
        using var connection = local.Connect();
        signIn(connection, new DigestAuthenticator(), new DigestCredentials("ann", "secret"));
        Assert.Equal(AsyncConnection.State.ReadyForAuthentication, connection.CurrentState);
        Assert.Contains(local.Game.Log, entry => entry.Contains("sha1 is not in ValidAuthTypes", StringComparison.Ordinal));
        // The client refuses by itself, so the server must have found nothing to object to.
        Assert.Empty(local.Server.Complaints);
    }

    /// <summary>
    /// Returns when the command has completed, which includes failure, so callers must look at
    /// Status before they use Session.
    /// </summary>
    private ConnectThrottled connect(int port)
    {
        var command = new ConnectThrottled(new ThrottledGatewayConnector("127.0.0.1", port, "1"));
        local.Game.Add<CommandExecutor>().Execute(command);
        local.Game.WaitForThreads(() => command.Completed, elapsed: 0.1);
        return command;
    }

    /// <summary>
    /// Waits until the state leaves Authenticating, so it returns after a refusal as well as after
    /// a success. This relies on StartAuthenticating setting that state before it returns;
    /// otherwise the wait would end too early.
    /// </summary>
    private void signIn(AsyncConnection connection, IZarnAuthenticator authenticator, ICredentials credentials)
    {
        connection.StartAuthenticating(authenticator, credentials);
        local.Game.WaitForThreads(() => connection.CurrentState != AsyncConnection.State.Authenticating);
    }
}
