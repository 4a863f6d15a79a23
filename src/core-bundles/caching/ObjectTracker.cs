namespace vrk.core.bundles.caching;

/// <summary>Follows an object until it is destroyed.</summary>
public class ObjectTracker(EngineObject obj) : IReferenceTracker
{
    private string sourceName = obj.Name;

    /// <summary>The object's name, or the last one that was asked for while it was there.</summary>
    public virtual string GetSourceName() => StillAlive() ? sourceName = obj.Name : sourceName;

    public virtual bool StillAlive() => obj.Exists();
}
