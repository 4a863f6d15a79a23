using System.Collections;
using System.Globalization;
using System.Runtime.CompilerServices;
using vantrel.analytics;
using vantrel.demoMode;
using vantrel.login.data;
using vantrel.news.older;
using vantrel.notifications.reminders;
using vantrel.preferences;
using vantrel.startup;
using vantrel.ui.links;
using vrk.core.account;
using vrk.core.account.messages;
using vrk.core.device;
using vrk.core.localization.service;
using vrk.core.serverData;
using vrk.core.switchboard;
using vrk.core.zarnServer.gateway;
using vrk.core.zarnServer.socket;

namespace vantrel.login;

/// <summary>
/// Takes the player from no session to one in which all data is there and they have accepted the terms. Afterwards an error tells why
/// that did not work; each attempt needs a new command.
/// </summary>
/// <param name="authGenerator">Makes the command that signs in, for the connection that is about to be made.</param>
/// <param name="loginType">One of the kinds below.</param>
public sealed class Login(Func<AsyncConnection, AuthenticationCommand> authGenerator, string loginType) : Command
{
    public const string NORMAL_LOGIN = "normal";
    public const string SSO_LOGIN = "sso";
    public const string GUEST_LOGIN = "guest";

    /// <summary>After so many seconds without anything new, nothing more will come. Much data on a slow line takes its time.</summary>
    private const double longestSilence = 300;

    /// <summary>After so many seconds somebody should look into it.</summary>
    private const double worryingSilence = 60;

    private static readonly PerGame<StrongBox<bool>> running = new(static () => new(false));

    private readonly SessionProvider session = SessionProvider.Find();
    private readonly string hostname = Prefs.Instance.GatewayHostname;
    private readonly int port = Prefs.Instance.GatewayPort;

    private readonly WaitForInMatchStatus inMatch = new();
    private readonly WaitForLegalAcknowledgementStatus<EulaSuccessful, EulaExpired> eula = new();
    private readonly WaitForLegalAcknowledgementStatus<PrivacyPolicySuccessful, PrivacyPolicyExpired> privacyPolicy = new();
    private bool isSignedIn;

    /// <summary>Whether only a partner's account service knows the player.</summary>
    private bool isOfPartner;

    /// <summary>Whether one is under way. Until it ends it is the one that tells of the end of a session.</summary>
    public static bool IsRunning => running.Value.Value;

    /// <summary>What happens at the moment, in the player's language.</summary>
    public string Progress { get; private set; } = "";

    /// <summary>The player can play. Otherwise an error says why not, unless the command broke.</summary>
    public bool Succeeded { get; private set; }

    /// <summary>What went wrong, in the player's language; empty after a success.</summary>
    public string Error { get; private set; } = "";

    /// <summary>Set in place of the error if the gateway refuses.</summary>
    public LoginError ExplicitErrorReason { get; private set; }

    public string ErrorInfoUrl { get; private set; } = "";

    public bool HasAuthError { get; private set; }

    public AuthenticationCommand.ErrorTypes AuthErrorType { get; private set; }

    /// <inheritdoc cref="AuthenticationCommand.IsRefused"/>
    public bool IsRefused { get; private set; }

    /// <summary>The session has ended since the player signed in.</summary>
    public bool Disconnected { get; private set; }

    protected override IEnumerator execute()
    {
        var begun = new AnalyticsLoginStep(loginType);
        AnalyticsManager.LogAnalyticsMessage(begun);
        running.Value.Value = true;

        // The server gives its word as soon as the player has signed in.
        StepTask[] listening = [CommandUtil.Execute(inMatch), CommandUtil.Execute(eula), CommandUtil.Execute(privacyPolicy)];

        try
        {
            yield return signIn();

            if (isSignedIn)
            {
                yield return loadData();

                if (session.Initialized && isOfPartner)
                {
                    yield return new EnforceValidUserScreenName();
                }

                if (session.Initialized)
                {
                    yield return new ChooseDemoMode();
                }

                if (session.Initialized && !Prefs.Instance.WasLastInGame && !Prefs.Instance.SkipOpening.Get().Get())
                {
                    yield return acknowledgeTerms();

                    if (session.Initialized)
                    {
                        yield return new ShowFirstTimeControllerMap();
                    }
                }

                // The end of a session is reported a little later. Nobody else shall have to tell of it.
                while (!session.Initialized && !Disconnected)
                {
                    yield return null;
                }

                Succeeded = !Disconnected;
            }
        }
        finally
        {
            session.RemoveListener<SessionProvider.Disconnected>(onDisconnect);
            Array.ForEach(listening, static task => task.Stop());
            running.Value.Value = false;
        }

        var failure = Succeeded ? null
            : HasAuthError ? $"Authentication Failed. {ErrorInfoUrl}"
            : ExplicitErrorReason.Error is { Length: > 0 } refusal ? refusal
            : Error;
        AnalyticsManager.LogAnalyticsMessage(new AnalyticsLoginStep(loginType, begun, failure));
    }

    /// <summary>What the game server is told about the player's device, beside what every client tells.</summary>
    private static VRKSystemInfo describeDevice()
    {
        var screen = Engine.Current.Host.Screen.Size;
        return new VRKSystemInfo(new OrderedDictionary<string, string>
        {
            ["Layout"] = PlatformUtil.CurrentPlatformAsString,
            ["Screen.Height"] = screen.Y.ToString(CultureInfo.InvariantCulture),
            ["Screen.Width"] = screen.X.ToString(CultureInfo.InvariantCulture),
            ["Screen.Dpi"] = "-1",
            ["Screen.DiagonalInches"] = "-1",
        });
    }

    private IEnumerator signIn()
    {
        session.Terminate();

        var prefs = Prefs.Instance;
        var options = new SocketOptions { UseSSL = prefs.UseSSL.Get().Get(), NoDelay = true };
        var connector = new GatewayConnector(
            hostname, port, ClientVersion.Version, options, describeDevice(), new ZarnSocketLogConfiguration(prefs.NetworkLogging.Get()));
        var connection = new AsyncConnection(connector);

        try
        {
            var authentication = authGenerator(connection);
            authentication.Prepare();
            Progress = L.LT("login.connecting");
            var connect = new Connect(connection, connector);
            yield return connect;
            ExplicitErrorReason = new LoginError(
                connect.ErrorReason, connect.ErrorReason == LoginError.OldClient ? static () => GoToUrl.Open(Prefs.Instance.StorePageURL) : null);
            Error = connect.Error;

            if (connection.CurrentState != AsyncConnection.State.ReadyForAuthentication)
            {
                yield break;
            }

            Progress = L.LT("login.Authenticating");
            isOfPartner = authentication is AuthenticateWithGAS;
            yield return authentication;

            if (connection.CurrentState != AsyncConnection.State.Authenticated)
            {
                HasAuthError = true;
                IsRefused = authentication.IsRefused;
                Error = authentication.Error.Length > 0 ? authentication.Error : L.LT("login.unexpected");
                ErrorInfoUrl = authentication.ErrorInfoUrl;
                AuthErrorType = authentication.ErrorType;
                yield break;
            }

            session.Initialize(connection.Session!);
            isSignedIn = true;

            // Not sooner, or it would hear of the session before.
            session.AddListener<SessionProvider.Disconnected>(onDisconnect);
        }
        finally
        {
            if (!isSignedIn)
            {
                connection.Dispose();
            }
        }

        prefs.AutoLoginGuest.Set(loginType == GUEST_LOGIN);
        prefs.HasGuest.Set(prefs.HasGuest || loginType == GUEST_LOGIN);
        prefs.AutoLoginSilentAuth.Set(loginType == SSO_LOGIN);
        prefs.LastLoggedInAsNormal.Set(loginType == NORMAL_LOGIN);
        prefs.HasLoggedInAsSSO.Set(prefs.HasLoggedInAsSSO || loginType == SSO_LOGIN);

        if (Finder.TryFind(out AppPersistenceObject? lasting) && lasting.AppPersistentData.TryGetOne(out ReconnectData? lastEnd))
        {
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsReconnect(lastEnd));
        }
    }

    /// <summary>Waits for all that the services and the later steps need to know.</summary>
    private IEnumerator loadData()
    {
        Progress = L.LT("login.loadingData");
        Finder.FindOrThrow<VantrelNotificationProvider>().Initialize();
        Finder.FindOrThrow<MOTDDataProvider>().Reset();
        var texts = new LoadAsyncData(Finder.FindOrThrow<LocalizationProvider>());
        var first = VantrelAsyncProviders.GetPriorityAsyncData();
        var load = VantrelAsyncProviders.GetAsync();
        Command[] words = [inMatch, eula, privacyPolicy];
        var (left, lastArrival, hasComplained) = (int.MaxValue, Time.Unscaled, false);

        while (!Disconnected && (texts.MoveNext() | (first.MoveNext() || load.MoveNext()) | !Array.TrueForAll(words, static word => word.Completed)))
        {
            var silence = Time.Unscaled - lastArrival;

            if (count() < left)
            {
                (left, lastArrival) = (count(), Time.Unscaled);
            }
            else if (silence > longestSilence)
            {
                session.Terminate(ZarnSession.DisconnectReasons.Timeout);
                yield break;
            }
            else if (silence > worryingSilence && !hasComplained)
            {
                hasComplained = true;
                var missing = texts.PendingData.Concat(first.PendingData).Concat(load.PendingData)
                    .Concat<object>(words.Where(static word => !word.Completed));
                Log.Error($"Waiting for: {string.Join(", ", missing.Select(static what => what.GetType().Name))}");
            }

            yield return null;
        }

        if (count() > 0)
        {
            session.Terminate(ZarnSession.DisconnectReasons.DataError);
        }
        else
        {
            Progress = L.LT("login.loadedData");
            VantrelAsyncProviders.RequestOthers();
        }

        int count() => texts.Remaining + first.Remaining + load.Remaining + words.Count(static word => !word.Completed);
    }

    private IEnumerator acknowledgeTerms()
    {
        var account = AccountProvider.Find().Account.AccountID;
        yield return new ShowLegalAcknowledgement(eula, "eula.dialog.title", "place/time-justice/arena", new SetAccountEulaVersion(account),
            OnboardingAnalyticsManager.ActionCodes.EULA, OnboardingAnalyticsManager.ActionCodes.EULAAccepted);

        if (Finder.TryFind(out FeatureSwitchboard? features) && features.GetStatus("privacypolicyfeature"))
        {
            yield return new ShowLegalAcknowledgement(
                privacyPolicy, "privacyPolicy.dialog.title", "place/primal-shadow/isles", new SetAccountPrivacyPolicyVersion(account),
                OnboardingAnalyticsManager.ActionCodes.PrivacyPolicy, OnboardingAnalyticsManager.ActionCodes.PrivacyPolicyAccepted);
        }
    }

    private void onDisconnect(SessionProvider.Disconnected end)
    {
        Disconnected = true;
        Error = end.Reason is ZarnSession.DisconnectReasons.Error or ZarnSession.DisconnectReasons.ReadNull
            ? L.LT("login.loadedDisconnect")
            : SessionMonitor.Explain(end.Reason);
    }
}
