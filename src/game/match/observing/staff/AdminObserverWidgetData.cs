namespace vantrel.match.observing.staff;

/// <summary>Tells an open panel how it closes.</summary>
public sealed class AdminObserverWidgetData(Action? closeAction) : DataComponent
{
    public Action? CloseAction => closeAction;

    public override DataComponent Clone() => new AdminObserverWidgetData(closeAction);
}
