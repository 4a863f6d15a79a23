namespace vantrel.context;

/// <summary>Shows objects in those scenes that are entered with one of some context objects, and hides them in others.</summary>
public sealed class ContextObject : Component
{
    [Authored]
    private SceneObject[] enabledObjects = [];

    [Authored]
    private string[] contexts = [];

    protected override void OnStarted()
    {
        var isAnyThere = Array.Exists(contexts, static name => ContextObjectUtil.GetContextObject(name) is not null);

        foreach (var enabledObject in enabledObjects)
        {
            enabledObject.SetActive(isAnyThere);
        }
    }
}
