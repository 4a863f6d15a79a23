using System.Collections;

namespace vrk.core.ui.events;

/// <summary>Raises its event some game time after it was asked to, once for each time that it was.</summary>
public class EventAfterDelay : Component
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float defaultDelay;

    [Authored]
    public SceneEvent AfterDelay { get; } = new();

    public void Event_FireAfterDelay() => Event_FireAfterDelay(defaultDelay);

    public void Event_FireAfterDelay(float delay) => StartTask(fire(delay));

    private IEnumerator fire(float delay)
    {
        yield return Pause.Seconds(delay);
        AfterDelay.Invoke();
    }
}
