namespace vrk.engine.tasks;

/// <summary>Work of the engine that goes on by itself, such as loading a scene. A task that produces one goes on when it is done.</summary>
public abstract class Operation
{
    public bool IsDone { get; private protected set; }

    /// <summary>From 0 to 1, which it reaches when the work is done.</summary>
    public abstract float Progress { get; }
}
