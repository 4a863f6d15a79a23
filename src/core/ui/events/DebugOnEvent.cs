namespace vrk.core.ui.events;

/// <summary>Lets events in content files write into the log.</summary>
public sealed class DebugOnEvent : Component
{
    public void Event_DebugLog(string message) => Log.Info(message, this);

    public void Event_DebugWarning(string message) => Log.Warning(message, this);

    public void Event_DebugError(string message) => Log.Error(message, this);
}
