using vantrel.preferences;
using vrk.core.account;
using vrk.core.input.modules;

namespace vantrel.input;

/// <summary>
/// The one table of the inputs that the game asks for by name, with their keys and buttons. Those in the middle follow the hotkeys of
/// the account. No other key may write anything, since only hotkeys rest while the player writes.
/// </summary>
public sealed class GameInputs : Component
{
    private static readonly PerGame<LastDevice> last = new(static () => new LastDevice());

    private readonly NamedInput[] plain =
    [
        new("Moz") { Keys = [Key.LeftShift], Buttons = [GamepadButton.LeftTrigger] },
        new("OpenMessage") { Keys = [Key.F2] },
        new("YButton") { Keys = [Key.F3], Buttons = [GamepadButton.North] },
        new("Return") { Keys = [Key.F4], Buttons = [GamepadButton.Back] },
        new("Left") { Keys = [Key.F5], Buttons = [GamepadButton.LeftShoulder] },
        new("Right") { Keys = [Key.F6], Buttons = [GamepadButton.RightShoulder] },
        new("TickleLeftTotem") { Keys = [Key.F7], Buttons = [GamepadButton.LeftStick] },
        new("TickleRightTotem") { Keys = [Key.F8], Buttons = [GamepadButton.RightStick] },
        new("PlaymatViewModeToggle") { Keys = [Key.F9], Buttons = [GamepadButton.Back] },
        new("Settings") { Keys = [Key.F10], Buttons = [GamepadButton.Start] },
        new("TryScreenSpaceSelection") { Keys = [Key.Return, Key.PadEnter], Buttons = [GamepadButton.South] },
        new("ScreenSpaceSelectionHorizontal")
        {
            Keys = [Key.RightArrow],
            NegativeKeys = [Key.LeftArrow],
            Axes = [GamepadAxis.LeftX, GamepadAxis.RightX],
        },
        new("ScreenSpaceSelectionVertical")
        {
            Keys = [Key.UpArrow],
            NegativeKeys = [Key.DownArrow],
            Axes = [GamepadAxis.LeftY, GamepadAxis.RightY],
        },
        new("Scroll") { Axes = [GamepadAxis.RightY] },
        new("HorizontalGamepad") { Buttons = [GamepadButton.Right], NegativeButtons = [GamepadButton.Left], Axes = [GamepadAxis.LeftX] },
        new("VerticalGamepad") { Buttons = [GamepadButton.Up], NegativeButtons = [GamepadButton.Down], Axes = [GamepadAxis.LeftY] },
    ];

    private readonly (VantrelServerSettingKey Setting, NamedInput Input)[] hotkeys =
    [
        (VantrelServerSettingKey.Hotkey_AttackWithAll, new("ToggleAllAttackers") { Keys = [Key.A], Buttons = [GamepadButton.West] }),
        (VantrelServerSettingKey.Hotkey_NextAction, new("ContinueNextAction") { Keys = [Key.Space], Buttons = [GamepadButton.RightTrigger] }),
        (VantrelServerSettingKey.Hotkey_Replay, new("Replay") { Keys = [Key.R], Buttons = [GamepadButton.LeftShoulder] }),
    ];

    /// <summary>Whether the player used a gamepad last, and not keys.</summary>
    public static bool IsOnGamepad => last.Value.IsGamepad;

    /// <summary>
    /// Whether a key always does something else, so that no hotkey can have it. Enter can be one too: it does more only where something is selected.
    /// </summary>
    public bool IsTaken(Key key) =>
        key is not (Key.Return or Key.PadEnter)
        && (key is Key.Tab or Key.Shift || Array.Exists(plain, input => input.Keys.Contains(key) || input.NegativeKeys.Contains(key)));

    protected override void OnCreated()
    {
        foreach (var input in plain)
        {
            Engine.Current.Input.Add(input);
        }

        foreach (var (_, input) in hotkeys)
        {
            Engine.Current.Input.Add(input);
        }
    }

    protected override void OnFrame()
    {
        if (InputDetector.Current is var devices && devices.Exists())
        {
            last.Value.IsGamepad = devices.GetAnyGamepadButtonPressed()
                || devices.GetAnyGamepadAxisMoved()
                || (last.Value.IsGamepad && !devices.GetAnyKeyboardButtonPressed());
        }

        if (!Finder.TryFind(out AccountProvider? account) || !account.Initialized)
        {
            return;
        }

        foreach (var (setting, input) in hotkeys)
        {
            var chosen = (Key)(int)Prefs.Instance.HotkeyPrefs[setting];

            // Another version of the game may know more keys.
            chosen = Enum.IsDefined(chosen) ? chosen : Key.None;

            if (input.Keys[0] != chosen)
            {
                input.Keys = [chosen];
            }
        }
    }

    private sealed class LastDevice
    {
        public bool IsGamepad { get; set; }
    }
}
