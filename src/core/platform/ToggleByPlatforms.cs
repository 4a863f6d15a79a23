using vrk.core.application;
using vrk.core.device;

namespace vrk.core.platform;

/// <summary>Shows an object on some systems alone, or on all others.</summary>
public sealed class ToggleByPlatforms : Component
{
    [Authored]
    private List<ApplicationPlatform> platforms = [];

    [Authored]
    private SceneObject enabledObject = null!;

    [Authored]
    private bool disableInstead;

    protected override void OnCreated() => enabledObject.SetActive(platforms.Contains(VRKApplication.platform) != disableInstead);
}

/// <summary>Removes its object on some systems.</summary>
public sealed class RemoveByPlatform : Component
{
    [Authored]
    private List<ApplicationPlatform> removeFrom = [];

    protected override void OnCreated()
    {
        if (removeFrom.Contains(VRKApplication.platform))
        {
            this.SetActive(false);
            GameObjectUtil.Destroy(Object);
        }
    }
}
