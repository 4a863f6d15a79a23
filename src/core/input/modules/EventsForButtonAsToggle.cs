using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>Makes a switch of a named input: each press turns it over, and says how it stands.</summary>
public sealed class EventsForButtonAsToggle : Component
{
    [Authored]
    private string inputID = "";

    [Authored]
    private SceneEvent<bool>? onToggle;

    private InputDetector? detector;
    private bool isOn;

    protected override void OnFrame()
    {
        var events = EventSystem.Current;

        if (!events.Exists())
        {
            return;
        }

        detector = detector.Exists() ? detector : events.GetComponentOrThrow<InputDetector>();

        if (detector.ButtonWasPressed(inputID))
        {
            isOn = !isOn;
            onToggle?.Invoke(isOn);
        }
    }
}
