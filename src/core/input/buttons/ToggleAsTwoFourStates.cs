namespace vrk.core.input.buttons;

/// <summary>Shows the toggle on its object by one of two buttons, which do as it does and can't be used themselves.</summary>
public sealed class ToggleAsTwoFourStates : Component
{
    [Authored]
    private FourStateButton selectedButton = null!;

    [Authored]
    private FourStateButton unselectedButton = null!;

    private FourStateToggleButton toggle = null!;

    protected override void OnCreated() => toggle = this.GetComponentOrThrow<FourStateToggleButton>();

    protected override void OnEnabled() => show();

    protected override void OnFrame() => show();

    private void show()
    {
        follow(selectedButton, toggle.Selected);
        follow(unselectedButton, !toggle.Selected);
    }

    private void follow(FourStateButton button, bool isShown)
    {
        if (button.Object.ActiveSelf != isShown)
        {
            button.SetActive(isShown);
        }

        button.ButtonEnabled = isShown && toggle.ButtonEnabled;
        button.SetIsOver(toggle.State is ButtonStates.Over or ButtonStates.Down);
        button.SetIsDown(toggle.State == ButtonStates.Down);
    }
}
