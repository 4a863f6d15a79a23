namespace vrk.core.bundles.caching;

/// <summary>An owner who never dies.</summary>
public class BaseReferenceTracker(string sourceName) : IReferenceTracker
{
    public virtual string GetSourceName() => sourceName;

    public virtual bool StillAlive() => true;
}
