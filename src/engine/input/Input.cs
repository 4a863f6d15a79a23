using vrk.engine.host;

namespace vrk.engine.input;

/// <summary>
/// What the player does, read once at the beginning of each frame: "went down", "went up", what is held and all positions
/// stay the same until the frame ends. Losing the focus releases everything.
/// </summary>
public sealed class Input
{
    private readonly Engine game;
    private readonly IInputDevices devices;
    private readonly List<NamedInput> named = [];
    private readonly Dictionary<string, NamedInput> byName = [];
    private bool toldFocus = true;
    private bool toldPause;

    internal Input(Engine game)
    {
        this.game = game;
        devices = game.Host.Devices;
        Keyboard = new Keyboard(devices, game.Clock);
        Mouse = new Mouse(game.Clock);
        Touches = new TouchScreen(game.Clock, Mouse);
        Gamepads = new Gamepads(devices);

        Add(new NamedInput("Horizontal")
        {
            Keys = [Key.RightArrow],
            NegativeKeys = [Key.LeftArrow],
            Buttons = [GamepadButton.Right],
            NegativeButtons = [GamepadButton.Left],
            Axes = [GamepadAxis.LeftX],
        });
        Add(new NamedInput("Vertical")
        {
            Keys = [Key.UpArrow],
            NegativeKeys = [Key.DownArrow],
            Buttons = [GamepadButton.Up],
            NegativeButtons = [GamepadButton.Down],
            Axes = [GamepadAxis.LeftY],
        });
        Add(new NamedInput("Submit") { Keys = [Key.Return, Key.PadEnter], Buttons = [GamepadButton.South] });
        Add(new NamedInput("Cancel") { Keys = [Key.Escape], Buttons = [GamepadButton.East] });
    }

    public Keyboard Keyboard { get; }

    public Mouse Mouse { get; }

    public TouchScreen Touches { get; }

    public Gamepads Gamepads { get; }

    /// <summary>When the player pressed what this frame tells, or let go of it, with the mouse or a finger, see <see cref="Mouse.ChangedAt"/>.</summary>
    public double PointedAt
    {
        get
        {
            var first = Mouse.ChangedAt;

            foreach (var touch in Touches.Touches)
            {
                first = Math.Min(first, touch.At);
            }

            return first;
        }
    }

    /// <summary>Whether the player's keys go to this window. Components are told of changes, see <see cref="Component.OnFocusChanged"/>.</summary>
    public bool HasFocus { get; private set; } = true;

    /// <summary>Whether the player has put the game away. That never happens on desktops.</summary>
    public bool IsPaused { get; private set; }

    /// <summary>An input by its name, see <see cref="Add"/>.</summary>
    public NamedInput this[string name] =>
        byName.TryGetValue(name, out var input)
            ? input
            : throw new ArgumentException($"No input is named \"{name}\". There are {string.Join(", ", byName.Keys)}.", nameof(name));

    /// <summary>
    /// Gives inputs a name. Horizontal, Vertical, Submit and Cancel are there from the start; one with the same name takes
    /// the place of the earlier one.
    /// </summary>
    public void Add(NamedInput input)
    {
        if (byName.Remove(input.Name, out var earlier))
        {
            named.Remove(earlier);
        }

        byName.Add(input.Name, input);
        named.Add(input);
    }

    internal void Read()
    {
        Keyboard.BeginFrame();
        Mouse.BeginFrame();
        Touches.BeginFrame();
        Gamepads.BeginFrame();
        devices.Read(this);
        Gamepads.EndReading();

        foreach (var input in named)
        {
            input.Read(this);
        }

        if (toldPause != IsPaused)
        {
            toldPause = IsPaused;
            game.Lifecycle.Tell(IsPaused ? static component => component.OnPaused(paused: true) : static component => component.OnPaused(paused: false));
        }

        if (toldFocus != HasFocus)
        {
            toldFocus = HasFocus;
            game.Lifecycle.Tell(HasFocus
                ? static component => component.OnFocusChanged(focused: true)
                : static component => component.OnFocusChanged(focused: false));
        }
    }

    /// <summary>The player puts the game away, or takes it up again, on a device where it rests meanwhile.</summary>
    internal void SetPaused(bool paused) => IsPaused = paused;

    internal void SetFocus(bool focused)
    {
        HasFocus = focused;

        if (!focused)
        {
            Keyboard.ReleaseAll();
            Mouse.ReleaseAll();
            Touches.CancelAll();
            Gamepads.ReleaseAll();
        }
    }
}
