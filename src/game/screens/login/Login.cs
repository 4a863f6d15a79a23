using System.Collections;
using vantrel.cards.archetypes;
using vantrel.decks.formats;
using vantrel.preferences;
using vrk.core.archetypes;
using vrk.core.commands;
using vrk.core.localization.service;
using vrk.core.serverData;
using vrk.core.services;
using vrk.core.zarnServer;
using vrk.core.zarnServer.gateway;
using vrk.core.zarnServer.socket;

namespace vantrel.login;

/// <summary>
/// Takes the player from no session to one in which all data is there. Afterwards an error tells why that did not work; each
/// attempt needs a new command.
/// </summary>
/// <param name="authGenerator">Makes the command that signs in, once there is a connection.</param>
/// <param name="loginType">One of the kinds below.</param>
public sealed class Login(Func<AsyncConnection, AuthenticationCommand> authGenerator, string loginType) : Command
{
    public const string NORMAL_LOGIN = "normal";
    public const string SSO_LOGIN = "sso";
    public const string GUEST_LOGIN = "guest";

    private readonly string hostname = Prefs.Instance.GatewayHostname;
    private readonly int port = Prefs.Instance.GatewayPort;

    /// <summary>What happens at the moment, in the player's language.</summary>
    public string Progress { get; private set; } = "";

    /// <summary>What went wrong, in the player's language; empty after a success.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Set in place of the error if the gateway refuses.</summary>
    public LoginError ExplicitErrorReason { get; private set; }

    public string ErrorInfoUrl { get; private set; } = "";

    public bool HasAuthError { get; private set; }

    public AuthenticationCommand.ErrorTypes AuthErrorType { get; private set; }

    /// <summary>The session has ended since the player signed in.</summary>
    public bool Disconnected { get; private set; }

    protected override IEnumerator execute()
    {
        var session = Finder.FindOrThrow<SessionProvider>();
        session.Terminate();

        var prefs = Prefs.Instance;
        var options = new SocketOptions { UseSSL = prefs.UseSSL.Get().Get(), NoDelay = true };
        var connector = new GatewayConnector(
            hostname, port, ClientVersion.Version, options, logConfiguration: new ZarnSocketLogConfiguration(prefs.NetworkLogging.Get()));
        var connection = new AsyncConnection(connector);
        var isHandedOver = false;

        try
        {
            Progress = L.LT("login.connecting");
            var connect = new Connect(connection, connector);
            yield return connect;
            ExplicitErrorReason = new LoginError(connect.ErrorReason);
            Error = connect.Error;

            if (connection.CurrentState != AsyncConnection.State.ReadyForAuthentication)
            {
                yield break;
            }

            Progress = L.LT("login.Authenticating");
            var authentication = authGenerator(connection);
            yield return authentication;

            if (connection.CurrentState != AsyncConnection.State.Authenticated)
            {
                HasAuthError = true;
                Error = authentication.Error;
                ErrorInfoUrl = authentication.ErrorInfoUrl;
                AuthErrorType = authentication.ErrorType;
                yield break;
            }

            session.Initialize(connection.Session!);
            isHandedOver = true;
        }
        finally
        {
            if (!isHandedOver)
            {
                connection.Dispose();
            }
        }

        remember(prefs);
        session.AddListener<SessionProvider.Disconnected>(onDisconnect);
        Progress = L.LT("login.loadingData");
        var texts = new LoadAsyncData(Finder.FindOrThrow<LocalizationProvider>());
        var first = VantrelAsyncProviders.GetPriorityAsyncData();
        var load = VantrelAsyncProviders.GetAsync();

        while (!Disconnected && (texts.MoveNext() | (first.MoveNext() || load.MoveNext())))
        {
            yield return null;
        }

        session.RemoveListener<SessionProvider.Disconnected>(onDisconnect);

        if (texts.PendingData.Count + first.PendingData.Count + load.PendingData.Count > 0)
        {
            Error = L.LT("login.loadedDisconnect");
            session.Terminate(ZarnSession.DisconnectReasons.DataError);
            yield break;
        }

        ArchetypeUtil.SetupDeckFormatArchetypes(Archetypes.Find().All.Values, Finder.FindOrThrow<DeckValidationProvider>().Validators);
        Progress = L.LT("login.loadedData");
    }

    private void remember(Prefs prefs)
    {
        prefs.AutoLoginGuest.Set(loginType == GUEST_LOGIN);
        prefs.AutoLoginSilentAuth.Set(loginType == SSO_LOGIN);
        prefs.LastLoggedInAsNormal.Set(loginType == NORMAL_LOGIN);
    }

    private void onDisconnect()
    {
        Error = L.LT("login.loadedDisconnect");
        Disconnected = true;
    }
}
