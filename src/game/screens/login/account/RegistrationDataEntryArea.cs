using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>One of the fields of a form, with a mark that shows while what stands in it is in order, and another one for what isn't.</summary>
public sealed class RegistrationDataEntryArea : Component
{
    [Authored]
    private InputField input = null!;

    [Authored]
    private SceneObject mark = null!;

    [Authored]
    private SceneObject flaw = null!;

    public string EnteredText => input.FinalText;

    public void SetText(string? text) => input.Text = text ?? "";

    /// <summary>Nobody is told that something is wrong before they have written it to the end.</summary>
    public void Judge(bool isValid, bool isWrong)
    {
        mark.SetActive(isValid);
        flaw.SetActive(isWrong && input.Text.Length > 0 && !input.IsEditing);
    }

    /// <summary>The player reads it, but can't change it.</summary>
    public void Lock() => input.Interactable = false;
}
