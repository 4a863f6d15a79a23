using vantrel.input;
using vrk.engine.ui;

namespace vantrel.navigation;

/// <summary>The control on its object leads back from the screen. The key for that presses it.</summary>
public sealed class BackButton : Component, IGoBackHandler
{
    bool IGoBackHandler.TryGoBack()
    {
        if (!this.GetComponentOrThrow<Selectable>().IsInteractable())
        {
            return false;
        }

        UiEvents.Submit.Send(Object, new UiEvent(EventSystem.Current!));
        return true;
    }
}
