namespace vantrel.navigation;

/// <summary>Lets the player make the navigation bar small again, on screens where it was.</summary>
public sealed class FireEventForStartingCollapsedGlobalNav : Component
{
    [Authored]
    private SetGlobalNavCollapseStateOnSceneChange collapseState = null!;

    [Authored("eventToFire")]
    private SceneEvent eventToFire { get; } = new();

    public void Event_FireEventIfAble()
    {
        if (collapseState.StartsCollapsedInCurrentScene)
        {
            eventToFire.Invoke();
        }
    }
}
