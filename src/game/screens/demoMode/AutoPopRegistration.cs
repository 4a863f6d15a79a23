namespace vantrel.demoMode;

/// <summary>Raises an event once behind a visitor's match, such as one that offers them to register.</summary>
public sealed class AutoPopRegistration : Component
{
    [Authored("eventToFire")]
    private SceneEvent eventToFire { get; } = new();

    protected override void OnStarted()
    {
        if (DemoMode.Activated && DemoMode.AutoPopRegistration)
        {
            DemoMode.AutoPopRegistration = false;
            eventToFire.Invoke();
        }
    }
}
