using vantrel.data;
using vrk.core.ui.prompts;
using vrk.engine.drawing;

namespace vantrel.login.account;

/// <summary>Has a player choose a new password who has forgotten theirs. The answer is empty if they leave it.</summary>
/// <param name="username">Whose it is, as they have written it.</param>
public sealed class NewPasswordPrompt(string username) : ResolvablePrompt<string>, IPromptWithData, IDismissablePrompt
{
    public DataComposition PromptData { get; } = new(new BasicDescription(username));

    public void Dismiss() => Resolve("");
}

/// <summary>The fields of a <see cref="NewPasswordPrompt"/>.</summary>
public sealed class NewPasswordPromptBehaviour : PromptBehaviour<NewPasswordPrompt>
{
    [Authored]
    private ChosenPassword password = null!;

    /// <summary>Says what is still to be done.</summary>
    [Authored]
    private Text errorHeader = null!;

    public void Event_Save()
    {
        errorHeader.Key = password.Flaw;

        if (password.IsValid)
        {
            Prompt!.Resolve(password.Text);
        }
    }

    public void Event_Dismiss() => Prompt!.Dismiss();
}
