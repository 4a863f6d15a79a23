namespace vantrel.match.observing.staff;

/// <summary>Tells an open panel how it closes.</summary>
public sealed class AdminObserverWidgetData(string name, Action? closeAction) : DataComponent
{
    public string Name => name;

    public Action? CloseAction => closeAction;

    public override DataComponent Clone() => new AdminObserverWidgetData(name, closeAction);
}
