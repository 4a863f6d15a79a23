/*
 * Invokes one of two authored events, chosen by whether demo mode is active when ExecuteEvent is
 * called, not at start.
 */
namespace vantrel.demoMode;

/// <summary>Has a control do something else for visitors.</summary>
public sealed class SwitchEventsForDemo : Component
{
    [Authored("eventForDemoMode")]
    private SceneEvent eventForDemoMode { get; } = new();

    [Authored("eventForNonDemoMode")]
    private SceneEvent eventForNonDemoMode { get; } = new();

    public void ExecuteEvent() => (DemoMode.Activated ? eventForDemoMode : eventForNonDemoMode).Invoke();
}
