namespace vantrel.match.effects;

/// <summary>Lets only the first of several effects of one name show what belongs to all of them together.</summary>
public sealed class EnforceUniqueFX : Component
{
    [Authored]
    private string uniqueName = "uniqueName";

    /// <summary>Shown by the first one only; inactive in the template.</summary>
    [Authored]
    private SceneObject childToEnable = null!;

    protected override void OnCreated() => Object.Tag = Finder.TAG;

    protected override void OnStarted()
    {
        if (Finder.FindAll<EnforceUniqueFX>().Find(other => other.uniqueName == uniqueName) == this)
        {
            childToEnable.SetActive(true);
        }
    }
}
