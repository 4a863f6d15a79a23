namespace vrk.core.bundles.caching;

/// <summary>Follows a command until it has ended or was given up.</summary>
public class CommandTracker(Command command) : IReferenceTracker
{
    private readonly WeakReference<Command> command = new(command);
    private readonly string sourceName = command.GetType().Name;

    public virtual string GetSourceName() => sourceName;

    public virtual bool StillAlive() => command.TryGetTarget(out var running) && !running.IsOver;
}
