namespace vrk.core.events;

/// <summary>The base of everything that the event bus delivers, messages of the game server included.</summary>
public class VRKEvent
{
    private protected object? source;

    /// <summary>The object that raised the event. It is set once, by the bus.</summary>
    public virtual object? Source
    {
        get => source;
        set => source = source is null ? value : throw new InvalidOperationException("Source is already set!");
    }

    /// <summary>A copy that can be raised from another object.</summary>
    public VRKEvent CloneWithNewSource()
    {
        var clone = (VRKEvent)MemberwiseClone();
        clone.source = null;
        return clone;
    }
}
