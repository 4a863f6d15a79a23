using vrk.engine.host;

namespace vrk.engine.input;

/// <summary>
/// One gamepad, from when it is plugged in until it is unplugged. After that nothing on it is held any more and calls do
/// nothing; plugged in again, it is a new one.
/// </summary>
public sealed class Gamepad
{
    /// <summary>Sticks and triggers at rest are seldom quite at zero. Up to here they read as zero.</summary>
    private const float deadZone = 0.2f;

    /// <summary>From here a trigger is a button that is pressed, and below the other one it is up again: a hand is never quite still.</summary>
    private const float pressed = 0.5f;
    private const float released = 0.4f;

    private readonly IInputDevices devices;
    private readonly Buttons buttons = new((int)GamepadButton.RightTrigger + 1);
    private readonly float[] axes = new float[(int)GamepadAxis.RightTrigger + 1];
    private readonly GamepadMake make;

    internal Gamepad(IInputDevices devices, in GamepadMake make)
    {
        this.devices = devices;
        this.make = make;
    }

    public string Name => make.Name;

    public GamepadKind Kind => make.Kind;

    public bool IsConnected { get; private set; } = true;

    public bool AnyWentDown => buttons.AnyWentDown;

    /// <summary>Whether the player does anything with it in this frame.</summary>
    public bool IsInUse
    {
        get
        {
            foreach (var value in axes)
            {
                if (value != 0)
                {
                    return true;
                }
            }

            return buttons.Changed || buttons.HeldCount > 0;
        }
    }

    internal int Id => make.Id;

    public bool Has(GamepadButton button) =>
        button >= GamepadButton.LeftTrigger
            ? Has(GamepadAxis.LeftTrigger + (button - GamepadButton.LeftTrigger))
            : (make.Buttons & (1 << (int)button)) != 0;

    public bool Has(GamepadAxis axis) => (make.Axes & (1 << (int)axis)) != 0;

    public bool IsHeld(GamepadButton button) => buttons.IsHeld((int)button);

    public bool WentDown(GamepadButton button) => buttons.WentDown((int)button);

    public bool WentUp(GamepadButton button) => buttons.WentUp((int)button);

    public float ValueOf(GamepadAxis axis) => axes[(int)axis];

    /// <summary>Runs both motors with strengths from 0 to 1, in place of what they did before.</summary>
    /// <param name="left">The heavy motor.</param>
    /// <param name="right">The light motor.</param>
    /// <param name="seconds">In real time; until <see cref="StopVibrating"/> if not given.</param>
    public void Vibrate(float left, float right, double seconds = double.PositiveInfinity)
    {
        if (IsConnected)
        {
            devices.Vibrate(Id, Math.Clamp(left, 0, 1), Math.Clamp(right, 0, 1), seconds);
        }
    }

    public void StopVibrating() => Vibrate(0, 0, 0);

    internal void BeginFrame() => buttons.BeginFrame();

    internal void Press(GamepadButton button) => buttons.Set((int)button, held: true);

    internal void Release(GamepadButton button) => buttons.Set((int)button, held: false);

    internal void Move(GamepadAxis axis, float value)
    {
        axes[(int)axis] = Math.Abs(value) > deadZone ? Math.Clamp(value, -1, 1) : 0;

        if (axis >= GamepadAxis.LeftTrigger)
        {
            var button = GamepadButton.LeftTrigger + (axis - GamepadAxis.LeftTrigger);
            buttons.Set((int)button, axes[(int)axis] >= (IsHeld(button) ? released : pressed));
        }
    }

    internal void ReleaseAll()
    {
        buttons.ReleaseAll();
        Array.Clear(axes);
    }

    internal void Unplug()
    {
        ReleaseAll();
        IsConnected = false;
    }
}

/// <param name="Id">The number that the host gave it.</param>
/// <param name="Name">What the maker calls it.</param>
/// <param name="Kind">What is printed on its buttons.</param>
/// <param name="Buttons">One bit for each button that it has.</param>
/// <param name="Axes">The same for its axes.</param>
internal readonly record struct GamepadMake(int Id, string Name, GamepadKind Kind, int Buttons, int Axes);
