using vantrel.demoMode;
using vantrel.preferences;

namespace vantrel.login.data;

/// <summary>
/// What the screen for signing in shows, and with which name and password it begins. Whatever is set is shown anew, also if it is
/// the same again.
/// </summary>
public sealed class LoginViewState : VersionedDataComponent
{
    private string message = "";
    private string messageUrl = "";
    private string title = "";
    private LoginViewType currentState;

    public string Message
    {
        get => message;
        set => set(ref message, value);
    }

    /// <summary>A page that tells more.</summary>
    public string MessageUrl
    {
        get => messageUrl;
        set => set(ref messageUrl, value);
    }

    public string Title
    {
        get => title;
        set => set(ref title, value);
    }

    public LoginViewType CurrentState
    {
        get => currentState;
        set => set(ref currentState, value);
    }

    /// <summary>The one that the configuration names, even if that is empty, or else the last player's.</summary>
    public string SavedUsername
    {
        get
        {
            var prefs = Prefs.Instance;
            return DemoMode.Activated ? "" : prefs.AutoLoginUsername.IsConfigured ? prefs.AutoLoginUsername : prefs.RememberedUser;
        }
    }

    /// <summary>The configuration's, or else the last player's. One that can't be decrypted any more is forgotten.</summary>
    public string SavedPassword
    {
        get
        {
            var prefs = Prefs.Instance;
            return DemoMode.Activated ? "" : prefs.AutoLoginPassword.Get().Get() is { Length: > 0 } given ? given : prefs.RememberedPassword;
        }
    }

    public override string ToString() => $"[LoginViewState : {CurrentState}]";

    private void set<T>(ref T field, T value)
    {
        field = value;
        markDirty();
    }
}
