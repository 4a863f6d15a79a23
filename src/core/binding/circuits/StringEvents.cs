namespace vrk.core.binding.circuits;

/// <summary>Raises an event for each of its texts: one for the text that is given, another for all others.</summary>
public class StringEvents : Component
{
    [Authored]
    private StringEventMapping[] events = [];

    public void FireEvents(string stringVal)
    {
        foreach (var mapping in events)
        {
            (mapping.Key == stringVal ? mapping.OnEvent : mapping.OffEvent).Invoke();
        }
    }
}

public sealed class StringEventMapping
{
    [Authored]
    public string Key = "";

    [Authored]
    public SceneEvent OnEvent { get; } = new();

    [Authored]
    public SceneEvent OffEvent { get; } = new();
}
