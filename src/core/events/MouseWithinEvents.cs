namespace vrk.core.events;

/// <summary>The pointer moved to another object. Each object that it concerns gets an event of its own.</summary>
public abstract class MouseWithinChanged(Transform originalSource) : VRKEvent
{
    /// <summary>What is under the pointer.</summary>
    public virtual Transform OriginalSource { get; } = originalSource;
}

/// <summary>The pointer came to the receiving object or below it.</summary>
public class MouseEnteredEvent(Transform originalSource) : MouseWithinChanged(originalSource);

public class MouseExitedEvent(Transform originalSource) : MouseWithinChanged(originalSource);

/// <summary>The pointer stayed within the receiving object, over another of its children.</summary>
public class MouseChildChanged(Transform originalSource) : MouseWithinChanged(originalSource);
