namespace vrk.core.bundles.caching;

/// <summary>Follows several owners, until the last one needs it no longer.</summary>
public class MultipleReferenceTracker : IReferenceTracker
{
    private readonly List<IReferenceTracker> wrappedTrackers = [];

    public void AddTracker(IReferenceTracker tracker) => wrappedTrackers.Add(tracker);

    public virtual string GetSourceName() => string.Concat(wrappedTrackers.Select(static tracker => tracker.GetSourceName()));

    /// <summary>Forgets those who don't.</summary>
    public virtual bool StillAlive()
    {
        wrappedTrackers.RemoveAll(static tracker => !tracker.StillAlive());
        return wrappedTrackers.Count > 0;
    }
}
