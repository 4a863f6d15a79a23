using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>Makes a switch of a named input: each press turns it over, and says how it stands.</summary>
public sealed class EventsForButtonAsToggle : Component
{
    [Authored]
    private string inputID = "";

    [Authored]
    private SceneEvent<bool>? onToggle;

    private bool isOn;

    protected override void OnFrame()
    {
        if (InputDetector.Current is var devices && devices.Exists() && devices.ButtonWasPressed(inputID))
        {
            isOn = !isOn;
            onToggle?.Invoke(isOn);
        }
    }
}
