namespace vantrel.ui;

/// <summary>Shows or hides other objects whenever its own comes into sight.</summary>
public sealed class SetObjectStatusOnEnable : Component
{
    [Authored]
    private SceneObject[] ObjectsToDisable = [];

    [Authored]
    private bool statusToSet;

    protected override void OnEnabled()
    {
        foreach (var other in ObjectsToDisable)
        {
            other.SetActive(statusToSet);
        }
    }
}
