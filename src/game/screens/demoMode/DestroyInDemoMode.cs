namespace vantrel.demoMode;

/// <summary>Removes what visitors have no use for, as soon as they are the ones who play.</summary>
public sealed class DestroyInDemoMode : Component
{
    protected override void OnCreated()
    {
        Engine.Current.Scenes.Loaded += follow;
        destroy();
    }

    protected override void OnDestroyed() => Engine.Current.Scenes.Loaded -= follow;

    private void follow(Scene scene, LoadMode mode) => destroy();

    private void destroy()
    {
        if (DemoMode.Activated)
        {
            Object.Destroy();
        }
    }
}

/// <summary>Removes everything below its object but what visitors may use.</summary>
public sealed class DestroyChildrenInDemoMode : Component
{
    [Authored]
    private List<Transform> exceptions = [];

    protected override void OnCreated()
    {
        if (DemoMode.Activated)
        {
            Transform.DestroyAllChildren(exceptions);
        }
    }
}
