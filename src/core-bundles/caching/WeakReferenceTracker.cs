namespace vrk.core.bundles.caching;

/// <summary>Follows any object, until the garbage collector has taken it.</summary>
public class WeakReferenceTracker(object? context) : IReferenceTracker
{
    private readonly string sourceName = context?.ToString() ?? "";
    private readonly WeakReference contextReference = new(context);

    public virtual string GetSourceName() => sourceName;

    public virtual bool StillAlive() => contextReference.IsAlive;
}
