using vrk.core.input.presses;
using vrk.core.ui.space;
using vrk.engine.ui;

namespace vrk.core.input.buttons;

/// <summary>
/// A button for whatever pointers meet, on the board as well as on the screen. A <see cref="FourStatePressBehavior"/> beside it says what
/// the player does with it; views follow its state. With a <see cref="Selectable"/> there, keys reach it too. Listeners hear a <see cref="ButtonClickedEvent"/>
/// or a <see cref="ButtonClickFailedEvent"/>.
/// </summary>
public class FourStateButton : Component, IFourStateButton, ISubmitHandler
{
    private bool isDown;
    private bool isOver;

    [Authored]
    public virtual bool ButtonEnabled { get; set; } = true;

    [Authored]
    public SceneEvent OnClick { get; } = new();

    /// <summary>A button that is held looks as if it weren't while the pointer has left it.</summary>
    public virtual ButtonStates State =>
        !ButtonEnabled ? ButtonStates.Disabled
        : !isOver ? ButtonStates.Up
        : isDown ? ButtonStates.Down
        : ButtonStates.Over;

    public Bounds Bounds => GetComponent<MonoBounds>();

    public virtual void Click() => Click(null);

    public virtual void Click(Press? press)
    {
        if (ButtonEnabled)
        {
            OnClick.Invoke();
            this.DispatchEvent(new ButtonClickedEvent(press));
        }
        else
        {
            this.DispatchEvent(new ButtonClickFailedEvent(press));
        }
    }

    public void HandleSubmit(UiEvent submit)
    {
        submit.Use();
        Click();
    }

    public void SetIsDown(bool value) => isDown = value;

    public void SetIsOver(bool value) => isOver = value;
}
