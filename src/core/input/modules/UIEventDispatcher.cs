using vrk.core.input.contexts;
using vrk.engine.ui;

namespace vrk.core.input.modules;

public abstract class UIEventDispatcher : Component, IEventDispatchStrategy
{
    [Authored]
    private string eventDispatchStrategy = "Any";

    [Authored]
    private string submitButton = "Submit";

    [Authored]
    private protected string cancelButton = "Cancel";

    private UiEvent? data;

    public virtual string StrategyName => eventDispatchStrategy;

    public abstract bool DispatchEvents(InputDetector detector, EventSystem eventSystem);

    public virtual void ExitAll()
    {
    }

    /// <summary>
    /// Has what is selected answer when the player confirms or cancels. What was selected in this very frame doesn't: the player meant what
    /// was there before.
    /// </summary>
    /// <returns>Whether it did.</returns>
    private protected bool answer(InputDetector detector, EventSystem eventSystem) =>
        eventSystem.SendsNavigation && eventSystem.Selected.Exists() && eventSystem.SelectedSince != Time.Frame
            && (send(UiEvents.Submit, detector.ButtonWasPressed(submitButton) && !eventSystem.RefuseIfHasty(eventSystem.Selected), eventSystem)
                || send(UiEvents.Cancel, detector.ButtonWasPressed(cancelButton), eventSystem));

    private bool send<THandler>(EventKind<THandler, UiEvent> kind, bool isDue, EventSystem eventSystem)
        where THandler : class
    {
        if (!isDue)
        {
            return false;
        }

        data = data?.EventSystem == eventSystem ? data : new UiEvent(eventSystem);
        data.Reset();
        kind.Send(eventSystem.Selected, data);
        return data.IsUsed;
    }
}
