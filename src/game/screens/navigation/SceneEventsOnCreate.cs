namespace vantrel.navigation;

/// <summary>Makes its object fit the screen on which it is made.</summary>
public sealed class SceneEventsOnCreate : Component
{
    [Authored]
    private List<ScreenEvent> sceneEvents = [];

    protected override void OnCreated() => ScreenEvent.InvokeAll(sceneEvents);
}
