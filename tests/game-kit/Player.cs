using vrk.engine.ui;

namespace vantrel.testing;

/// <summary>Someone who has only one device. Without a mouse, controls are reached by direction keys alone.</summary>
public sealed class Player(HeadlessGame game, string device)
{
    private const int mostSteps = 40;

    private static readonly (Key Key, GamepadButton Button, Vector2 Way)[] directions =
    [
        (Key.LeftArrow, GamepadButton.Left, new Vector2(-1, 0)),
        (Key.RightArrow, GamepadButton.Right, new Vector2(1, 0)),
        (Key.UpArrow, GamepadButton.Up, new Vector2(0, 1)),
        (Key.DownArrow, GamepadButton.Down, new Vector2(0, -1)),
    ];

    private SceneObject? selected => EventSystem.Current!.Selected;

    /// <summary>Clicks a control, or goes there and presses it.</summary>
    public void Use(Selectable control)
    {
        if (device == "mouse")
        {
            game.Input.Click(control);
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
        if (device == "mouse")
        {
            var middle = game.Input.PointOf(slider);
            game.Input.Click(middle - new Vector2(100, 0));
            return;
        }

        GoTo(slider);
        press(Key.LeftArrow, GamepadButton.Left);
    }

    /// <summary>Ends the edit of a field.</summary>
    public void Leave()
    {
        if (device != "mouse" && selected.Exists() && selected.TryGetComponent<InputField>(out var field) && field.IsEditing)
        {
            press(Key.Escape, GamepadButton.East);
        }
    }

    public void GoTo(Selectable control)
    {
        for (var step = 0; step < mostSteps && selected != control.Object; step++)
        {
            var way = selected.Exists() ? game.Input.PointOf(control) - game.Input.PointOf(selected.GetComponent<Selectable>()!) : default;

            // The direction keys move the caret while a field is edited.
            Leave();

            // Straight for it; where that leads nowhere, the other way round.
            foreach (var (key, button, _) in directions.OrderByDescending(direction => Vector2.Dot(direction.Way, way)))
            {
                var before = selected;
                press(key, button);

                if (selected != before)
                {
                    break;
                }
            }
        }

        Assert.True(selected == control.Object, $"{control.Name} can't be reached by {device}; the selection stays at {(selected.Exists() ? selected.Name : "nothing")}.");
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
