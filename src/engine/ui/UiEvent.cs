namespace vrk.engine.ui;

/// <summary>What an event of the UI tells its handlers. Senders keep one and use it again.</summary>
public class UiEvent(EventSystem eventSystem)
{
    public EventSystem EventSystem { get; } = eventSystem;

    /// <summary>The object that is being told. None at other times, since senders keep their events.</summary>
    public SceneObject? Target { get; internal set; }

    /// <summary>Whether a handler has answered the event, so that it should have no other effect.</summary>
    public bool IsUsed { get; private set; }

    public void Use() => IsUsed = true;

    /// <summary>Makes the event fresh for the next sending.</summary>
    public void Reset() => IsUsed = false;
}
