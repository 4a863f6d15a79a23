namespace vantrel.navigation;

/// <summary>Shows objects that whoever built them may have left hidden.</summary>
public sealed class EnsureObjectsActiveOnStart : Component
{
    [Authored]
    private List<SceneObject> objectsToCheck = [];

    protected override void OnStarted()
    {
        foreach (var each in objectsToCheck)
        {
            if (each.Exists())
            {
                each.SetActive(true);
            }
        }
    }
}
