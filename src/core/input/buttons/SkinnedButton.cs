using vrk.core.input.presses;
using vrk.engine.ui;

namespace vrk.core.input.buttons;

/// <summary>Has the control on its object look like a button with four states, for views that follow these.</summary>
public sealed class SkinnedButton : Component, IFourStateButton
{
    private Selectable? control;

    public ButtonStates State => button.CurrentState switch
    {
        ControlState.Disabled => ButtonStates.Disabled,
        ControlState.Down => ButtonStates.Down,
        ControlState.Hover => ButtonStates.Over,
        _ => ButtonStates.Up,
    };

    public bool ButtonEnabled
    {
        get => button.IsInteractable();
        set => button.Interactable = value;
    }

    private Selectable button => control.Exists() ? control : control = this.GetComponentOrThrow<Selectable>();

    public void Click() => UiEvents.Submit.Send(Object, new UiEvent(EventSystem.Current!));
}
