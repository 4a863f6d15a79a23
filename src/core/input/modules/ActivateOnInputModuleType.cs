namespace vrk.core.input.modules;

/// <summary>Shows objects only while one kind of devices is used.</summary>
public sealed class ActivateOnInputModuleType : InputModuleTypeView
{
    [Authored]
    private SceneObject?[] objectsToActivate = [];

    protected override void show(bool isUsed)
    {
        foreach (var target in objectsToActivate)
        {
            if (target.Exists())
            {
                target.SetActive(isUsed);
            }
        }
    }
}
