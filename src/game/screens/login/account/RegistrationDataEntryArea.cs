using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>One of the fields of a form, with a mark that shows while what stands in it is in order.</summary>
public sealed class RegistrationDataEntryArea : Component
{
    [Authored]
    private InputField input = null!;

    [Authored]
    private SceneObject mark = null!;

    public string EnteredText => input.Text;

    public bool IsValid { set => mark.SetActive(value); }

    public void SetText(string? text) => input.Text = text ?? "";

    /// <summary>The player reads it, but can't change it.</summary>
    public void Lock() => input.Interactable = false;
}
