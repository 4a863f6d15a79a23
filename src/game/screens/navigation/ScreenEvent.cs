namespace vantrel.navigation;

/// <summary>Does something on one screen, or everywhere else.</summary>
public sealed class ScreenEvent
{
    [Authored]
    public VtrScenes Scene { get; set; }

    /// <summary>Whether it is for all screens but this one.</summary>
    [Authored]
    public bool InvertedSceneEvent { get; set; }

    [Authored]
    public SceneEvent Event { get; } = new();

    internal static void InvokeAll(List<ScreenEvent> events)
    {
        var current = VtrScenesUtil.GetCurrentVtrScene();

        foreach (var each in events)
        {
            if (current == each.Scene != each.InvertedSceneEvent)
            {
                each.Event.Invoke();
            }
        }
    }
}
