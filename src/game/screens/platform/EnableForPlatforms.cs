using vrk.core.application;
using vrk.core.device;

namespace vantrel.platform;

/// <summary>Shows objects on some systems, and hides them on all others.</summary>
public sealed class EnableForPlatforms : Component
{
    [Authored]
    private List<ApplicationPlatform> platforms = [];

    [Authored]
    private List<SceneObject> objects = [];

    protected override void OnStarted()
    {
        foreach (var entry in objects)
        {
            if (entry.Exists())
            {
                entry.SetActive(platforms.Contains(VRKApplication.platform));
            }
        }
    }
}
