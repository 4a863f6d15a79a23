namespace vrk.core.device;

/// <summary>Shows an object on one kind of device only, or on all others.</summary>
public sealed class PlatformDependentToggle : Component
{
    /// <summary>As players' devices are called, such as "Phone".</summary>
    [Authored]
    private string platform = "";

    [Authored]
    private SceneObject? enabledObject;

    [Authored]
    private bool disableInstead;

    protected override void OnCreated()
    {
        if (enabledObject.Exists())
        {
            enabledObject.SetActive(platform == PlatformUtil.CurrentPlatformAsString != disableInstead);
        }
    }
}
