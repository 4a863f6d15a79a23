using System.Collections;
using vantrel.analytics;
using vantrel.localization;
using vantrel.login.data;
using vantrel.preferences;
using vantrel.prompts;
using vantrel.start;
using vrk.core.loader;
using vrk.platform;

namespace vantrel.login;

/// <summary>
/// The screen on which the player signs in: by itself if the game knows how, and otherwise with what they enter. What ended the last
/// session is said before.
/// </summary>
public sealed class LoginUI : Component
{
    /// <summary>What the views beside this show.</summary>
    private readonly LoginViewState state = new();

    private Task<SceneLoad?>? next;

    /// <summary>How the player signs in, now and if that has to be tried again; null while nobody knows.</summary>
    private Func<Login>? way;

    /// <summary>What the player has entered last; null if they play without a password.</summary>
    private LoginData? entered;

    private StepTask? question;

    /// <summary>Where the player goes next, unless the game was started to go elsewhere.</summary>
    [Authored]
    public string NextScene { get; set; } = "";

    /// <summary>What the player reads went wrong; empty while nothing did.</summary>
    public string Problem => state.CurrentState == LoginViewType.Error ? L.LT(state.Message) : "";

    /// <summary>Signs the player in, as the last time or as the game knows them. If it doesn't, they are asked.</summary>
    public void SignIn()
    {
        // Two presses may come in one frame.
        if (state.CurrentState != LoginViewType.Progress && question is not { IsEnded: false })
        {
            state.CurrentState = LoginViewType.Idle;
            way ??= findWay();

            if (way is not null)
            {
                StartTask(RunLogin(way()));
            }
            else if (Prefs.Instance.AutoLoginSilentAuth)
            {
                question = StartTask(playWithoutPassword(silentOnly: true));
            }
            else
            {
                askPlayer("");
            }
        }
    }

    /// <summary>For those whom trying again doesn't help: they may have another account, or want to leave.</summary>
    public void SignInOtherwise()
    {
        if (state.CurrentState == LoginViewType.Error)
        {
            askPlayer("");
        }
    }

    /// <summary>Runs a sign-in, says how far it is, and goes on or says what went wrong.</summary>
    public IEnumerator RunLogin(Login login)
    {
        show(LoginViewType.Progress, login.Progress);
        CommandUtil.Execute(login);
        next ??= prepareNext();

        while (!login.Completed || !next.IsCompleted)
        {
            if (login.Progress != state.Message)
            {
                state.Message = login.Progress;
            }

            yield return null;
        }

        var scene = next.FinishedResult();

        if (scene is not { IsDone: false })
        {
            // The next attempt asks for it again, whatever else went wrong in this one.
            scene = null;
            next = null;
        }

        if (login.Succeeded && entered is not null)
        {
            yield return new SaveCredentials(entered);
        }

        if (login.Succeeded && scene is not null)
        {
            // From now on others take care of the end of a session.
            CommandUtil.Execute(new UpdateBundlesCommand(new PostLoginTransition(scene)));
            yield break;
        }

        show(LoginViewType.Idle);

        if (login.IsRefused)
        {
            // The same would be refused again.
            SaveCredentials.ForgetPassword();
            way = null;
            askPlayer(problemOf(login), login.ErrorInfoUrl, login.AuthErrorType == AuthenticationCommand.ErrorTypes.Warning);
        }
        else
        {
            var error = login.Succeeded ? "bundleloader.error.desc.general" : problemOf(login);

            if (login.ExplicitErrorReason.Callback is { } help)
            {
                yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt(error));
                help();
            }

            show(LoginViewType.Error, error);
        }
    }

    protected override void OnCreated() => this.GetComponentForced<SubscriptionProvider>().Data = new DataComposition(state);

    protected override void OnStarted() => StartTask(begin());

    private static Login playAsGuest() => new(static connection => new AuthenticateAsGuest(connection), Login.GUEST_LOGIN);

    private static Login playAs(LoginData player) =>
        new(connection => new Authenticate(connection, player.Username, player.Password), Login.NORMAL_LOGIN);

    /// <summary>Who has played already goes on. Then comes what the program was started with, and what the player has used the last time.</summary>
    private static Func<Login>? findWay()
    {
        if (SaveCredentials.Player is { } player)
        {
            return () => playAs(player);
        }

        var saved = new LoginViewState();

        if (Finder.TryFind(out AppPersistenceObject? lasting) && lasting.AppPersistentData.TryGetOne(out CommandLineData? partner)
            && partner is { GASUserID: not 0, GASAuthToken.Length: > 0 })
        {
            return () => new Login(connection => new AuthenticateWithGAS(connection, partner.GASUserID, partner.GASAuthToken), Login.NORMAL_LOGIN);
        }

        if (PlatformProvider.Token is { } token && token.IsValid())
        {
            if (token.Username is { } name && name != saved.SavedUsername)
            {
                Prefs.Instance.RememberedUser.Set(name);
                Prefs.Instance.RememberedPassword.Get().Delete();
            }

            return () => new Login(connection => new AuthenticateWithToken(connection, token), Login.NORMAL_LOGIN);
        }

        return saved is { SavedUsername.Length: > 0, SavedPassword.Length: > 0 } ? () => playAs(new LoginData(saved.SavedUsername, saved.SavedPassword))
            : Prefs.Instance.AutoLoginGuest ? playAsGuest
            : null;
    }

    private static string problemOf(Login login) => login switch
    {
        { ExplicitErrorReason.Error: LoginError.OldClient } => "error.upgradeclient.body",
        { ExplicitErrorReason.Error: { Length: > 0 } refusal } => Refusals.Explain(refusal, "", "login.couldNotConnect"),
        { Error: { Length: > 0 } error } => error,

        // The command broke.
        _ => "login.unexpected",
    };

    /// <summary>
    /// Who comes back after the end of a session reads why it ended. They are signed in again by themselves unless they wanted it, or
    /// play elsewhere: then nothing signs them in, whatever the game was started with.
    /// </summary>
    private IEnumerator begin()
    {
        var known = Finder.TryFind(out AppPersistenceObject? lasting) ? lasting.AppPersistentData : new();
        var start = known.TryGetOne<StartUpData>() ?? new();
        var comesByItself = start.AutoLoginFromDisconnect || !known.Has<ReconnectData>();
        start.AutoLoginFromDisconnect = false;

        if (SessionMonitor.DisconnectError is { Length: > 0 } error)
        {
            SessionMonitor.Reset();
            show(LoginViewType.Idle);
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt(new UnlocalizedText(error)));
        }

        if (comesByItself)
        {
            SignIn();
        }
        else
        {
            askPlayer("");
        }
    }

    /// <summary>Builds the next screen while the servers are asked. Null if it can't be had.</summary>
    private async Task<SceneLoad?> prepareNext()
    {
        try
        {
            var wanted = Prefs.Instance.FirstScreen.Get().Get();
            var load = await Loader.LoadSceneAsync(wanted.Length > 0 ? wanted : NextScene, LoadMode.Single);
            load?.Hold();
            return load;
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
            return null;
        }
    }

    /// <param name="error">Why that is necessary, if it isn't the first time.</param>
    /// <param name="infoUrl">Where the player can read more about it.</param>
    /// <param name="isNotice">Nothing went wrong: the player only has something to do first.</param>
    private void askPlayer(string error, string infoUrl = "", bool isNotice = false)
    {
        show(LoginViewType.Idle);
        question = StartTask(ask(error, infoUrl, isNotice));
    }

    private IEnumerator ask(string error, string infoUrl, bool isNotice)
    {
        // There is nowhere to ask in a scene that is opened alone.
        if (!PrompterUtil.IsPrompterAvailable(VantrelModalScope.Session))
        {
            yield break;
        }

        if (infoUrl.Length > 0)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new InfoPrompt(new UnlocalizedText(error), infoUrl));
        }
        else if (isNotice)
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Application, new OkPrompt(new UnlocalizedText(error), "login.notice.header.label"));
            error = "";
        }

        var saved = new LoginViewState();
        var data = entered ?? new LoginData(saved.SavedUsername, saved.SavedPassword);
        var prompt = new AuthPrompt((LoginData)data.Clone(), error);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, prompt, new VantrelPromptDisplayData(showModalBG: false, syncInputLayerToScope: true));

        switch (prompt.Result)
        {
            case AuthPrompt.AuthPromptChoice.Authenticate:
                var player = entered = prompt.PromptData.GetOne<LoginData>();
                way = () => playAs(player);
                yield return RunLogin(way());
                break;
            case AuthPrompt.AuthPromptChoice.Guest:
                entered = null;
                OnboardingAnalyticsManager.SelectNode(0, 1);
                OnboardingAnalyticsManager.SendMessage(OnboardingAnalyticsManager.ActionCodes.ImNewButton);
                yield return playWithoutPassword(silentOnly: false);
                break;
            case AuthPrompt.AuthPromptChoice.Ostrel or AuthPrompt.AuthPromptChoice.Pelarin or AuthPrompt.AuthPromptChoice.Brisel:
                // None of them takes part in this edition.
                askPlayer("");
                break;
        }
    }

    /// <summary>Signs the player in as the games service of their phone knows them. Where there is none, this device's guest plays.</summary>
    private IEnumerator playWithoutPassword(bool silentOnly)
    {
        var credentials = new GetSIICredentials(silentOnly);
        yield return credentials;

        if (credentials.Status.Succeeded)
        {
            if (Finder.TryFind(out AppPersistenceObject? lasting) && lasting.AppPersistentData.TryGetOne(out GuestModeData? guest))
            {
                (guest.GuestModeID, guest.DisplayName) = (credentials.LoginCredentialID, credentials.AndroidCredentials?.GooglePlayName ?? "");
            }

            way = () => new Login(connection => new AuthenticateAsGooglePlay(connection, credentials), Login.SSO_LOGIN);
        }
        else if (!silentOnly && credentials.ShouldFallbackToLegacyGuest)
        {
            way = playAsGuest;
        }
        else
        {
            askPlayer(silentOnly ? "" : credentials.GetErrorMessage());
            yield break;
        }

        yield return RunLogin(way());
    }

    private void show(LoginViewType type, string message = "")
    {
        state.Message = message;
        state.CurrentState = type;
    }
}
