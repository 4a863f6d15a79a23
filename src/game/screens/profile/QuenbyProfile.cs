namespace vantrel.profile;

/// <summary>Consoles show the profile of their own network here. Computers have none.</summary>
public sealed class VantrelQuenbyProfileRenderer : Subscriber
{
    public void Event_ShowProfile()
    {
    }
}

/// <summary>Takes away what only makes sense on a console.</summary>
public sealed class QuenbyIdDependentGameObjects : Subscriber
{
    [Authored]
    private List<SceneObject> activeWithQuenbyId = [];

    protected override void start()
    {
        activeWithQuenbyId.ForEach(Destruction.Destroy);
        Destruction.Destroy(this);
    }
}
