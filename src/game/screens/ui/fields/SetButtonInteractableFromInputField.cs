namespace vantrel.ui.fields;

/// <summary>For fields in which any text will do that is long enough.</summary>
public sealed class SetButtonInteractableFromInputField : SetSelectableFromInputFieldLength
{
    public SetButtonInteractableFromInputField() => inputLengthForInteractable = 2;

    protected override bool childInputComparisons(string text) => text.Length == 0;
}
