namespace vantrel.options;

/// <summary>Holds all the hotkeys that can be chosen on a screen.</summary>
public sealed class KeyBindings : Component
{
    [Authored]
    private List<SetServerPrefForHotkey> allHotkeyInputFields = [];

    /// <summary>No hotkey waits for its key any more.</summary>
    public void Event_CancelPolling()
    {
        foreach (var field in allHotkeyInputFields)
        {
            field.CancelPollingForValidKeyPress();
        }
    }
}
