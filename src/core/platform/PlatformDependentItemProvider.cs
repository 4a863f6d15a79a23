using vrk.core.ui.lists;

namespace vrk.core.platform;

/// <summary>Shows the items of a list with the template for this kind of device, or with that for the default kind.</summary>
public sealed class PlatformDependentItemProvider : ItemCopies
{
    [Authored]
    private List<OnDemandPlatformPrefab> platformPrefabs = [];

    protected override SceneObject template =>
        platformPrefabs.FindAll(static entry => entry.Prefab.Exists()).ForThisDevice() is { } entry
            ? entry.Prefab!
            : throw new InvalidOperationException("No prefab found for current or default platform");
}

/// <summary>A template that is looked up each time it is needed.</summary>
public sealed class OnDemandPlatformPrefab : ForPlatform
{
    [Authored]
    public SceneObject? Prefab { get; private set; }
}
