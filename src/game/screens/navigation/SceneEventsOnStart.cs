namespace vantrel.navigation;

/// <summary>As <see cref="SceneEventsOnCreate"/>, once whoever made the object has set it up.</summary>
public sealed class SceneEventsOnStart : Component
{
    [Authored]
    private List<ScreenEvent> sceneEvents = [];

    protected override void OnStarted() => ScreenEvent.InvokeAll(sceneEvents);
}
