using System.Collections;
using vantrel.input;
using vantrel.preferences;
using vrk.engine.ui;

namespace vantrel.options;

/// <summary>
/// Lets the player choose the key for a hotkey: it waits for the next key that can be had and tries it out. The screen around
/// it saves the choice or takes it back.
/// </summary>
public sealed class SetServerPrefForHotkey : Component
{
    /// <summary>On while it waits.</summary>
    [Authored]
    private Toggle? hotkeyToggle;

    [Authored]
    private HotkeyInUseTextController? hotkeyInUseTextController;

    /// <summary>What can't be had. If Escape is among them, it ends the waiting.</summary>
    [Authored]
    private List<Key> ignoreKeys = [];

    [Authored]
    private VantrelServerSettingKey hotkeyServerSetting = VantrelServerSettingKey.Hotkey_AttackWithAll;

    /// <summary>The player pressed the key that they want, or gave up.</summary>
    [Authored]
    public SceneEvent OnEnded { get; } = new();

    public VantrelServerSettingKey HotkeyServerSetting => hotkeyServerSetting;

    public void Event_StartPollingForValidKeyPress()
    {
        CancelPollingForValidKeyPress();
        StartTask(poll());
    }

    public void CancelPollingForValidKeyPress() => StopTasks();

    private IEnumerator poll()
    {
        // What is selected must not take the chosen key for a press on itself.
        var events = EventSystem.Current;
        setWaiting(events, true);

        try
        {
            do
            {
                // The key that began this still counts as pressed in the first frame.
                yield return null;
            }
            while (!isUsingOthers(events) && !tryTakeKey(Engine.Current.Input.Keyboard));

            OnEnded.Invoke();
        }
        finally
        {
            setWaiting(events, false);
        }
    }

    /// <summary>
    /// Whether the player turns to something else, or a dialog has come: the next key is meant for that. Whoever has no keys, but a gamepad,
    /// gives up with any of its buttons.
    /// </summary>
    private bool isUsingOthers(EventSystem? events) =>
        isPressing(Engine.Current.Input)
        || (events.Exists() && hotkeyToggle.Exists() && events.Selected.Exists() && events.Selected != hotkeyToggle.Object);

    private static bool isPressing(Input devices) =>
        devices.Mouse.WentDown(PointerButton.Left) || devices.Gamepads.AnyWentDown || devices.Touches.Touches is [.., { Phase: TouchPhase.Began }];

    private void setWaiting(EventSystem? events, bool isWaiting)
    {
        if (events.Exists())
        {
            events.SendsNavigation = !isWaiting;
        }

        if (hotkeyToggle.Exists())
        {
            hotkeyToggle.SetQuietly(isWaiting);
        }

        if (hotkeyInUseTextController.Exists())
        {
            hotkeyInUseTextController.HideText();
        }
    }

    /// <returns>Whether there is nothing to wait for any more.</returns>
    private bool tryTakeKey(Keyboard keyboard)
    {
        for (var key = Key.None + 1; key <= Key.CapsLock; key++)
        {
            if (!keyboard.WentDown(key))
            {
                continue;
            }

            if (ignoreKeys.Contains(key) ? key == Key.Escape : trySetHotkeyPref(key))
            {
                return true;
            }
        }

        return false;
    }

    private bool trySetHotkeyPref(Key key)
    {
        if (!isTaken(key))
        {
            Prefs.Instance.HotkeyPrefs[hotkeyServerSetting].SetWithoutSave((int)key);
            return true;
        }

        if (hotkeyInUseTextController.Exists())
        {
            hotkeyInUseTextController.ShowText();
        }

        return false;
    }

    private bool isTaken(Key key)
    {
        foreach (var (setting, hotkey) in Prefs.Instance.HotkeyPrefs)
        {
            if (setting != hotkeyServerSetting && hotkey == (int)key)
            {
                return true;
            }
        }

        return EventSystem.Current is var events && events.Exists() && events.Object.TryGetComponent<GameInputs>(out var inputs) && inputs.IsTaken(key);
    }
}
