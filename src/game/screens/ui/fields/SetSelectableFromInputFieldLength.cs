using vrk.engine.ui;

namespace vantrel.ui.fields;

/// <summary>Lets the control on its object be used only while a field holds enough to read. It decides anew whenever that changes.</summary>
public abstract class SetSelectableFromInputFieldLength : Component
{
    [Authored]
    protected int inputLengthForInteractable = 1;

    [Authored]
    private InputField inputField = null!;

    private string cachedInputString = "";
    private Selectable selectable = null!;

    protected override void OnStarted() => selectable = this.GetComponentOrThrow<Selectable>();

    protected override void OnFrame()
    {
        if (inputField.Text != cachedInputString)
        {
            cachedInputString = inputField.Text;
            selectable.Interactable = cachedInputString.Trim().Length >= inputLengthForInteractable && !childInputComparisons(cachedInputString);
        }
    }

    /// <summary>Whether the text won't do, however long it is.</summary>
    protected abstract bool childInputComparisons(string text);
}
