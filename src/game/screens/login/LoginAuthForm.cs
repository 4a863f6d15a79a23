using vantrel.login.data;
using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vantrel.login;

/// <summary>The fields of an <see cref="AuthPrompt"/>.</summary>
public sealed class LoginAuthForm : Subscriber<LoginData>
{
    [Authored]
    private InputField username = null!;

    [Authored]
    private InputField password = null!;

    /// <summary>Shows the password.</summary>
    [Authored]
    private SceneObject eye = null!;

    [Authored]
    private Toggle save = null!;

    [Authored]
    private AuthPromptBehaviour prompt = null!;

    /// <summary>Takes what the player has entered. If something is missing, they go on there.</summary>
    public void Event_LoginIfCredentialsProvided()
    {
        if (username.FinalText.Length == 0 || password.Text.Length == 0)
        {
            (username.FinalText.Length == 0 ? username : password).Edit();
        }
        else
        {
            (Model!.Username, Model.Password, Model.StaySignedIn) = (username.FinalText, password.Text, save.IsOn);
            prompt.Authenticate();
        }
    }

    /// <summary>Takes what the player has just registered with.</summary>
    public void SignIn(LoginData player)
    {
        (username.Text, password.Text) = (player.Username, player.Password);
        Event_LoginIfCredentialsProvided();
    }

    protected override void modelChanged()
    {
        (username.Text, password.Text, save.IsOn) = (Model!.Username, Model.Password, Model.StaySignedIn);

        // What the game remembers is for nobody else who sits here.
        eye.SetActive(password.Text.Length == 0 || password.Text != new LoginViewState().SavedPassword);

        if (username.Text.Length > 0)
        {
            // What they type first is the password, which must not show in place of their name.
            this.GetComponentOrThrow<CreateInputContext>().BeginAt(password);
        }
    }
}
