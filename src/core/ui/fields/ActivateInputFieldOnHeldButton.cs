using vrk.core.input.modules;
using vrk.engine.ui;

namespace vrk.core.ui.fields;

/// <summary>Keeps the field on its object closed until a named button is held. Then the player writes in it.</summary>
public sealed class ActivateInputFieldOnHeldButton : Component
{
    [Authored]
    private string inputID = "";

    private InputField inputField = null!;

    protected override void OnStarted() => inputField = this.GetComponentOrThrow<InputField>();

    protected override void OnFrame()
    {
        if (!inputField.Interactable && InputDetector.Current is var devices && devices.Exists() && devices.ButtonIsDown(inputID))
        {
            inputField.Interactable = true;
            inputField.Edit();
        }
    }
}
