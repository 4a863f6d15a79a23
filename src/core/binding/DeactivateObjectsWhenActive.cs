namespace vrk.core.binding;

/// <summary>Switches other objects off whenever its own comes into sight.</summary>
public class DeactivateObjectsWhenActive : Component
{
    [Authored]
    private List<SceneObject?> objsToDeactivate = [];

    protected override void OnEnabled()
    {
        foreach (var other in objsToDeactivate)
        {
            if (other.Exists())
            {
                other.SetActive(false);
            }
        }
    }
}
