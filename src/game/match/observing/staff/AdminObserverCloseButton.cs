namespace vantrel.match.observing.staff;

/// <summary>Closes the panel that it is in.</summary>
public sealed class AdminObserverCloseButton : Subscriber<AdminObserverWidgetData>
{
    public void Event_Close() => Model?.CloseAction?.Invoke();
}
