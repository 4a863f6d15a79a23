namespace vrk.core.bundles.caching;

/// <summary>Tells whether somebody still needs what was loaded for them.</summary>
public interface IReferenceTracker
{
    /// <summary>The owner's name.</summary>
    string GetSourceName();

    bool StillAlive();
}
