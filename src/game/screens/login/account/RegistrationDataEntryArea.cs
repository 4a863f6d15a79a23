using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vantrel.login.account;

/// <summary>
/// One of the fields of a form, with a mark that shows while what stands in it is in order, and another one for what isn't. Enter leads from it to the
/// first one that isn't in order yet.
/// </summary>
public sealed class RegistrationDataEntryArea : Component
{
    [Authored]
    private InputField input = null!;

    [Authored]
    private SceneObject mark = null!;

    [Authored]
    private SceneObject flaw = null!;

    /// <summary>Null where it is enough to write something.</summary>
    private bool? isValid;

    public string EnteredText => input.FinalText;

    public void SetText(string? text) => input.Text = text ?? "";

    /// <summary>Nobody is told that something is wrong before they have written it to the end.</summary>
    public void Judge(bool isValid, bool isWrong)
    {
        this.isValid = isValid;
        mark.SetActive(isValid);
        flaw.SetActive(isWrong && input.Text.Length > 0 && !input.IsEditing);
    }

    /// <summary>The player reads it, but can't change it.</summary>
    public void Lock() => input.Interactable = false;

    protected override void OnStarted() => input.OnSubmit.AddListener(goOn);

    private void goOn(string written)
    {
        var keys = Object.GetComponentInParents<CreateInputContext>();
        var entries = new List<RegistrationDataEntryArea>();
        keys!.Object.GetComponentsInChildren(entries);

        if (entries.Find(static entry => !(entry.isValid ?? entry.EnteredText.Length > 0)) is var next && next.Exists())
        {
            // The same press also reaches the form. Until that can be sent, it leads to where keys begin.
            keys.BeginAt(next.input);
            next.input.Edit();
        }
    }
}
