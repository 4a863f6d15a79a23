namespace vrk.core.bundles;

/// <summary>How far a request for an asset or a bundle has come.</summary>
public enum AssetRequestStates
{
    Initialized = 0,
    Loading = 1,
    Loaded = 2,
    Failed = 3,
    Interrupted = 4,
}
