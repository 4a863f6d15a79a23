using vantrel.input;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>
/// The button on its object leads back from the screen, and the key for that presses it. Unless it does something else, that is to where the player has
/// come from.
/// </summary>
public sealed class BackButton : Component, IGoBackHandler
{
    private Button button = null!;

    bool IGoBackHandler.TryGoBack()
    {
        if (!button.IsInteractable())
        {
            return false;
        }

        UiEvents.Submit.Send(Object, new UiEvent(EventSystem.Current!));
        return true;
    }

    protected override void OnStarted()
    {
        button = this.GetComponentOrThrow<Button>();

        if (!button.OnClick.HasListeners)
        {
            button.OnClick.AddListener(WayBack.Find().Go);
        }
    }
}
