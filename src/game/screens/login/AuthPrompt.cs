using vantrel.data;
using vantrel.login.data;
using vrk.core.ui.prompts;

namespace vantrel.login;

/// <summary>Has the player sign in. They can't close it, only the end of the screen can.</summary>
/// <param name="data">What stands in the fields at first. Afterwards it is what the player has entered.</param>
/// <param name="error">Why the last attempt was refused; empty without one.</param>
public sealed class AuthPrompt(LoginData data, string error) : ResolvablePrompt<AuthPrompt.AuthPromptChoice>, IPromptWithData, IDismissablePrompt
{
    public enum AuthPromptChoice
    {
        Cancel = 0,
        Authenticate = 1,
        Guest = 2,

        // Partners of the regional edition.
        Ostrel = 3,
        Pelarin = 4,
        Brisel = 5,
    }

    public DataComposition PromptData { get; } = new(data, new BasicDescription(error));

    public void Dismiss() => Resolve(AuthPromptChoice.Cancel);
}
