namespace vrk.core.bundles.caching;

/// <summary>Lets go of what was loaded when it is told to, and at the latest when the tracker inside does.</summary>
public class ManualReferenceTracker(IReferenceTracker wrappedTracker) : IReferenceTracker
{
    private bool manuallyDropped;

    public virtual string GetSourceName() => wrappedTracker.GetSourceName();

    public virtual bool StillAlive() => !manuallyDropped && wrappedTracker.StillAlive();

    /// <summary>For good.</summary>
    public void DropReference() => manuallyDropped = true;
}
