using vantrel.preferences;
using vrk.engine.ui;

namespace vantrel.testing;

/// <summary>Someone who has only one device: "mouse", "finger", "keyboard" or "gamepad". The last two reach controls by directions.</summary>
public sealed class Player
{
    private const int mostSteps = 40;

    private static readonly (Key Key, GamepadButton Button, Vector2 Way)[] directions =
    [
        (Key.LeftArrow, GamepadButton.Left, new Vector2(-1, 0)),
        (Key.RightArrow, GamepadButton.Right, new Vector2(1, 0)),
        (Key.UpArrow, GamepadButton.Up, new Vector2(0, 1)),
        (Key.DownArrow, GamepadButton.Down, new Vector2(0, -1)),
    ];

    private readonly HeadlessGame game;
    private readonly string device;

    public Player(HeadlessGame game, string device)
    {
        (this.game, this.device) = (game, device);

        // They were asked long ago.
        Prefs.Instance.EnableGamepadSupport.Set(device == "gamepad");
    }

    /// <summary>Whether they point at things. The others select them.</summary>
    public bool Points => device is "mouse" or "finger";

    private SceneObject? selected => EventSystem.Current!.Selected;

    /// <summary>Clicks or taps a control, or goes there and presses it.</summary>
    public void Use(Selectable control) => Use(control, control);

    /// <inheritdoc cref="Use(Selectable)"/>
    /// <param name="control">The control.</param>
    /// <param name="part">What of it is clicked.</param>
    public void Use(Selectable control, Component part)
    {
        // On a screen that has just come, not all can be used yet.
        game.Settle();

        if (Points)
        {
            touch(game.Input.PointOf(part));
            return;
        }

        GoTo(control);

        // A field is edited as soon as it is selected.
        if (control is not InputField { IsEditing: true })
        {
            press(Key.Return, GamepadButton.South);
        }
    }

    public void Lower(Slider slider)
    {
        if (Points)
        {
            touch(game.Input.PointOf(slider) - new Vector2(100, 0));
            return;
        }

        GoTo(slider);
        Go(-Vector2.UnitX);
    }

    /// <summary>Presses the key or button for a direction.</summary>
    public void Go(Vector2 way)
    {
        var (key, button, _) = directions.MaxBy(direction => Vector2.Dot(direction.Way, way));
        press(key, button);
    }

    public void GoTo(Selectable control)
    {
        var tried = new HashSet<(SceneObject? From, Vector2 Way)>();

        for (var step = 0; step < mostSteps && selected != control.Object; step++)
        {
            var way = selected.Exists() ? game.Input.PointOf(control) - game.Input.PointOf(selected.GetComponent<Selectable>()!) : default;

            // Straight for it; where that leads nowhere or back, the other way round.
            _ = directions.OrderByDescending(direction => Vector2.Dot(direction.Way, way))
                .Any(direction => tried.Add((selected, direction.Way)) && leads(direction.Way));
        }

        Assert.True(
            selected == control.Object,
            $"{control.Name} can't be reached by {device}; the selection stays at {(selected.Exists() ? selected.Name : "nothing")}.");
    }

    private void touch(Vector2 place)
    {
        if (device == "mouse")
        {
            game.Input.Click(place);
        }
        else
        {
            game.Input.Touch(place);
        }
    }

    private bool leads(Vector2 way)
    {
        var before = selected;
        Go(way);

        // The first press may only have moved the caret to the end of a text.
        if (selected == before && device == "keyboard" && before.Exists() && before.TryGetComponent<InputField>(out _))
        {
            Go(way);
        }

        return selected != before;
    }

    private void press(Key key, GamepadButton button)
    {
        if (device == "keyboard")
        {
            game.Input.Press(key);
        }
        else
        {
            game.Input.Press(button);
        }
    }
}
