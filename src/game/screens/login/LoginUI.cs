using System.Collections;
using vantrel.navigation;
using vantrel.preferences;
using vrk.core.commands;
using vrk.core.loader;
using vrk.core.zarnServer;
using vrk.engine.drawing;

namespace vantrel.login;

/// <summary>
/// The screen on which the player signs in: by itself, unless they have signed out or something ended the last session, which is said
/// before.
/// </summary>
public sealed class LoginUI : Component
{
    /// <summary>How the gateway says that this version of the game is too old.</summary>
    private const string oldClient = "com.brenholtcraft.connection.service.ClientVersionNoMatch";

    /// <summary>Shows while something is under way.</summary>
    [Authored]
    private SceneObject progress = null!;

    [Authored]
    private Text progressText = null!;

    /// <summary>Says what went wrong, and offers another attempt.</summary>
    [Authored]
    private SceneObject problem = null!;

    [Authored]
    private Text problemText = null!;

    /// <summary>Offers to sign in.</summary>
    [Authored]
    private SceneObject welcome = null!;

    private Task<SceneLoad?>? next;

    /// <summary>Where the player goes next.</summary>
    [Authored]
    public string NextScene { get; set; } = "";

    /// <summary>What the player reads went wrong; empty while nothing did.</summary>
    public string Problem => problem.ActiveSelf ? problemText.Value : "";

    /// <summary>The guest of this device signs in.</summary>
    public void SignIn()
    {
        // Two presses may come in one frame.
        if (!progress.ActiveSelf)
        {
            problem.SetActive(false);
            welcome.SetActive(false);
            StartTask(RunLogin(new Login(static connection => new AuthenticateAsGuest(connection), Login.GUEST_LOGIN)));
        }
    }

    /// <summary>Runs a sign-in, says how far it is, and goes on or says what went wrong.</summary>
    public IEnumerator RunLogin(Login login)
    {
        progress.SetActive(true);
        CommandUtil.Execute(login);
        next ??= prepareNext();

        while (!login.Completed || !next.IsCompleted)
        {
            progressText.Key = login.Progress;
            yield return null;
        }

        if (problemOf(login).Length == 0)
        {
            // The session may end with it.
            yield return new PrepareSceneChange();
        }

        progress.SetActive(false);
        var scene = next.FinishedResult();

        if (scene is not { IsDone: false })
        {
            // The next attempt asks for it again, whatever else went wrong in this one.
            scene = null;
            next = null;
        }

        if (problemOf(login) is { Length: > 0 } error)
        {
            show(error);
        }
        else if (scene is null)
        {
            show("bundleloader.error.desc.general");
        }
        else
        {
            scene.Confirm();
        }
    }

    protected override void OnStarted()
    {
        if (SessionMonitor.DisconnectError is { Length: > 0 } error)
        {
            SessionMonitor.Reset();
            show(error);
        }
        else if (hasSignedOut)
        {
            progressText.Key = "";
            welcome.SetActive(true);
        }
        else
        {
            SignIn();
        }
    }

    /// <summary>Whoever was never here is signed in as well.</summary>
    private static bool hasSignedOut =>
        !Prefs.Instance.AutoLoginGuest && Engine.Current.Preferences.Has(Prefs.Instance.AutoLoginGuest.Key);

    private static string problemOf(Login login) => login switch
    {
        { ExplicitErrorReason.Error: oldClient } => "error.upgradeclient.body",
        { ExplicitErrorReason.Error: { Length: > 0 } refusal } => refusal,
        { Error: { Length: > 0 } error } => error,

        // On this screen nobody else notices that a session has ended. There is none either if the command broke.
        _ => SessionProvider.Find().Initialized ? "" : "login.loadedDisconnect",
    };

    /// <summary>Builds the next screen while the servers are asked. Null if it can't be had.</summary>
    private async Task<SceneLoad?> prepareNext()
    {
        try
        {
            var load = await Loader.LoadSceneAsync(NextScene, LoadMode.Single);
            load?.Hold();
            return load;
        }
        catch (Exception failure)
        {
            Log.Exception(failure, this);
            return null;
        }
    }

    private void show(string error)
    {
        progressText.Key = "";
        problemText.Key = error;
        problem.SetActive(true);
    }
}
